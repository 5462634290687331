#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "naval/meta/quests/QuestPanel.h"
#include "player/quests/Treasure.h"
#include "screens/rewards/PartHandout.h"

namespace Tessaron {

/// What a finished quest pays, as an object of the world of quests.
struct QuestAwardState : Tracked {
    bool goldRewarded = false, rankRewarded = false, isRewarded = false;
    int amountGold = 0, amountScore = 0;
    std::vector<PartShipData> partsAward;
};

/// Lies behind the rewards of a chest. Once it is shown it opens the chest, and it goes when that is empty.
class ChestAwardUIScreen : public QuestPanel {
public:
    Ref<Quests::Chest> QuestAward;

    void Start() override;
    void Update() override;
};

/// A panel with an amount of gold, and the button that takes it.
class GoldPanel : public QuestPanel {
public:
    Required<TextExtended> amount;
    Required<Button> ok;

    void Fields(FieldVisitor& v) override;
};

/// Hands the gold of a chest to the player, if the server agrees.
class ChestGoldUI : public GoldPanel {
public:
    Ref<Quests::Gold> Data;

    void Start() override;
    void Update() override;

private:
    void OnAnswer(bool granted);
};

/// Shows the gold of the first `QuestAwardState`, once.
class RankQuestRender : public GoldPanel {
public:
    void Start() override;
    void Update() override;

private:
    Ref<QuestAwardState> questAward;
};

/// Hands the parts of a box to the player, stack by stack. Its node has a `RewardBoxRenderSettings`.
class RewardBoxUI : public QuestPanel {
public:
    Ref<Quests::RewardBox> Box;

    void Update() override;

private:
    Owned<PartHandout> handout;
};

} // namespace Tessaron
