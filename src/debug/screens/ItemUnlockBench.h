#pragma once

#include "debug/screens/LeaderboardBench.h"
#include "lobby/unlocks/ProgressUnlockItemRender.h"

/// Opens the way to the next item above a leaderboard, with a button for each variant of its scene.
class ItemUnlockBench : public DebugPanel {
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
    Required<LeaderboardBench> leaderboad;
    std::vector<Variant> variants;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnOverlay(Overlay& overlay) override;

private:
    Owned<ProgressUnlockItemRender> renderProgressUnlockItem;
};
