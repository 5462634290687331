#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/camera/CameraBattleController.h"
#include "battle/mode/hud/BattleHud.h"
#include "battle/mode/hud/BattleResultSetting.h"
#include "battle/troops/ITroop.h"
#include "battle/troops/ai/OrvikBattlePlayerAI.h"
#include "foundation/ui/forms/Form.h"
#include "screens/battle/PauseBattleRender.h"

namespace {

constexpr int housesOfAColony = 3;

} // namespace

void BattleTroopsMode::EndBattle(Side failSide) {
    if (isEndFight || !hud)
        return;
    finalScore1 = Score(Side::First);
    finalScore2 = Score(Side::Second);
    isEndFight = true;
    if (failSide == Side::First && verdict != Verdict::CAPITULATION)
        verdict = Verdict::FAIL;
    Resume();
    battleTimer->Stop();
    ShowResult(failSide);

    for (const Side side : {Side::First, Side::Second})
        PlayerOf(side).StatisticsFight.buildingCaptured = ColonyOf(side).BuildingsManager->CountDestroyed();
    if (failSide == Side::Second)
        player1->StatisticsFight.buildingEnemyDestroy = housesOfAColony;
    for (const Side side : {Side::First, Side::Second})
        StandDown(side, failSide);
    Conclude(failSide, {});
}

bool BattleTroopsMode::FadeBanner(float afterSeconds) {
    if (resultBattleScreen)
        resultBattleScreen->Get<BattleResultSetting>()->FadeAway(afterSeconds);
    return static_cast<bool>(resultBattleScreen);
}

void BattleTroopsMode::ShowResult(Side failSide) {
    View->Draggable = false;
    View->Cam().FlyToEnd(failSide == Side::Second);
    resultBattleScreen = Form::Create(settings->resultBattleScreen, "CanvasUnscale");
    resultBattleScreen->Get<BattleResultSetting>()->Show(failSide, finalScore1, finalScore2);
    hud->Hide();
    advisorModelInstance.reset();
    if (pauseRender)
        pauseRender->Hide();
}

void BattleTroopsMode::StandDown(Side side, Side failSide) {
    const bool beaten = side == failSide;
    auto& player = PlayerOf(side);
    if (beaten) {
        settings->StrikeFlag(side);
        ColonyOf(side).BuildingsManager->Capitulation(Opponent(side));
    }
    if (const auto& ai = side == Side::First ? player1AI : player2AI)
        ai->Stop();
    player.Deactivate();
    player.Builder->Hide();
    player.People->Hide();
    ColonyOf(side).Deactivate();
    ColonyOf(side).SourcesPeople->SendHome();
    for (const auto& troop : player.Builder->Troops()) {
        beaten ? troop->Die() : troop->Deactivate();
        if (failSide == Opponent(side))
            troop->Cheer();
    }
}

void BattleTroopsMode::Destroy(bool full) {
    if (!hud)
        return;
    battleTimer->Destroy();
    player1AI.reset();
    player2AI.reset();
    resultBattleScreen.reset();
    ClearField(full && settings ? Ref(&settings->GetNode()) : nullptr);
}

void BattleTroopsMode::Dispose() {
    Destroy(false);
    player1.reset();
    player2.reset();
    bazaPlayer1.reset();
    bazaPlayer2.reset();
    battleTimer.reset();
}
