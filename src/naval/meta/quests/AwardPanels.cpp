/*
 * Pays out what chests, boxes and finished quests hold, each through a panel that checks its
 * object every frame. Gold and parts are paid by moving them to the player's `space`, the gold
 * after the server's consent and the parts after their handout. The rank panel just marks its
 * award as taken.
 */
#include "naval/meta/quests/AwardPanels.h"

#include "player/quests/Player.h"
#include "player/quests/StoreQuests.h"

namespace Tessaron {

REGISTER_COMPONENT(ChestAwardUIScreen);
COMPONENT_AFTER(GoldPanel, QuestPanel, amount, ok)
REGISTER_COMPONENT(ChestGoldUI);
REGISTER_COMPONENT(RankQuestRender);
REGISTER_COMPONENT(RewardBoxUI);

void ChestAwardUIScreen::Start() {
    visible->Show();
    visible->OnShown.Add(*this, [this] {
        if (QuestAward)
            QuestAward->state = Quests::Chest::State::Open;
    });
}

void ChestAwardUIScreen::Update() {
    if (!IsInWorld(QuestAward) || QuestAward->IsEmpty())
        Leave();
}

void ChestGoldUI::Start() {
    LogAsReward();
    visible->Show();
    ok->onClick.Add(*this, [this] {
        // Hidden before the request goes out, so that no second click can ask again while the
        // answer is on its way. A refusal brings the button back.
        ok->GetNode().SetActive(false);
        The<Quests::StoreQuests>().RewardChest(Quests::Player::ID(), *this,
                                               [this](bool granted) { OnAnswer(granted); });
    });
}

void ChestGoldUI::Update() {
    if (!IsInWorld(Data))
        Leave();
    else if (Data->count > 0)
        amount->AddValue(Data->count);
}

void ChestGoldUI::OnAnswer(bool granted) {
    // The answer comes later, when the gold may be gone or already the player's.
    if (!Data || Data->space == Quests::Player::space)
        return;
    if (!granted)
        return ok->GetNode().SetActive(true);
    Data->space = Quests::Player::space;
    visible->Hide();
}

void RankQuestRender::Start() {
    LogAsReward();
    ok->onClick.Add(*this, [this] {
        // The flag set here also keeps Update from showing the panel again once it is hidden.
        if (questAward && !std::exchange(questAward->goldRewarded, true))
            visible->Hide();
    });
}

void RankQuestRender::Update() {
    if (!questAward)
        questAward = World().Get<QuestAwardState>();
    if (!questAward || questAward->goldRewarded || !Is(Visibility::Hidden))
        return;
    amount->AddValue(questAward->amountGold);
    visible->Show();
}

void RewardBoxUI::Update() {
    constexpr int metalBox = 1;
    if (!Box && !handout)
        Box = World().Get<Quests::RewardBox>([](const auto& box) { return !box.IsEmpty(); });
    if ((!Box && !handout) || !Is(Visibility::Hidden))
        return;
    // Also reached when the panel has hidden itself after the handout.
    if (!Box || Box->IsEmpty())
        return GetNode().Destroy();

    visible->Show();
    handout = Make<PartHandout>(GetNode().Get<RewardBoxRenderSettings>(), metalBox, Box->parts);
    handout->onFinish.Add(*this, [this] {
        visible->Hide();
        if (Box)
            Box->space = Quests::Player::space;
    });
}

} // namespace Tessaron
