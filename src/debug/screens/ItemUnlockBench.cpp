/*
 * Hangs the unlock render on the leaderboard of another bench and opens it with the numbers of the
 * variant whose button is pressed.
 */
#include "debug/screens/ItemUnlockBench.h"

void ItemUnlockBench::Fields(FieldVisitor& v) {
    v.All("templateProgressUnlockItem, leaderboad, variants", templateProgressUnlockItem, leaderboad,
          variants);
}

void ItemUnlockBench::Start() {
    renderProgressUnlockItem = Make<ProgressUnlockItemRender>(templateProgressUnlockItem);
    const auto& root = renderProgressUnlockItem->Root();
    // Reads the other bench's `render`, which exists only once that bench has started.
    root->SetParent(leaderboad->render->GetFreeTopAnchor(root), Keep::Local);
}

void ItemUnlockBench::OnOverlay(Overlay& overlay) {
    // `number` grows with each button drawn, pressed or not, so the captions stay "Varian 1",
    // "Varian 2" and so on.
    for (int number = 1; const auto& [oldItem, newItem, fightScore, previewExp, currentExp] : variants)
        if (overlay.Button(fmt::format("Varian {}", number++)))
            renderProgressUnlockItem->Open(oldItem, newItem, fightScore, previewExp, currentExp);
    if (overlay.Button("Close"))
        renderProgressUnlockItem->Close();
}

/// The walls and troops of its scene, above the lobby's leaderboard.
class TestOrvikItemUnlock : public ItemUnlockBench {};
REGISTER_COMPONENT(TestOrvikItemUnlock);
