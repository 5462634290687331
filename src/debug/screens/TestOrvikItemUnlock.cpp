#include "debug/screens/TestOrvikLeaderboard.h"
#include "lobby/unlocks/ProgressUnlockItemRender.h"

/// Opens the way to the next item above the leaderboard, with a button for each variant of its scene.
class TestOrvikItemUnlock : public DebugPanel {
public:
    struct Item : ProgressUnlockItemRender::ItemData {
        FIELDS(idItem, nameItem, unlockScore)
    };

    struct Variant {
        Item oldItem, newItem;
        int fightScore = 0, previewExp = 0, currentExp = 0;
        FIELDS(oldItem, newItem, fightScore, previewExp, currentExp)
    };

    Required<Node> templateProgressUnlockItem;
    /// Has to start first, so it stands before this bench in the scene.
    Required<TestOrvikLeaderboard> leaderboad;
    std::vector<Variant> variants;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        renderProgressUnlockItem = Make<ProgressUnlockItemRender>(templateProgressUnlockItem);
        const auto& root = renderProgressUnlockItem->Root();
        root->SetParent(leaderboad->render->GetFreeTopAnchor(root), Keep::Local);
    }

    void OnOverlay(Overlay& overlay) override {
        for (int number = 1; const auto& [oldItem, newItem, fightScore, previewExp, currentExp] : variants)
            if (overlay.Button(fmt::format("Varian {}", number++)))
                renderProgressUnlockItem->Open(oldItem, newItem, fightScore, previewExp, currentExp);
        if (overlay.Button("Close"))
            renderProgressUnlockItem->Close();
    }

private:
    Owned<ProgressUnlockItemRender> renderProgressUnlockItem;
};

COMPONENT(TestOrvikItemUnlock, templateProgressUnlockItem, leaderboad, variants)
