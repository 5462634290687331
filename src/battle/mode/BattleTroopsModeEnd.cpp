/*
 * Carries out the end of a battle: tallies the result, puts up the closing screen and stands the
 * armies down. The side that failed steers each of these steps, and `Side::None` stands for a
 * draw.
 */
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/camera/CameraBattleController.h"
#include "battle/mode/hud/BattleHud.h"
#include "battle/mode/hud/BattleResultSetting.h"
#include "battle/troops/ITroop.h"
#include "foundation/ui/forms/Form.h"

namespace {

constexpr int housesOfAColony = 3;

} // namespace

// The houses are credited before the base class counts, so that they are in place when it runs.
void BattleTroopsMode::CountResult(Side failSide) {
    if (failSide == Side::Second)
        player1->StatisticsFight.buildingEnemyDestroy = housesOfAColony;
    BattleModeBase::CountResult(failSide);
}

void BattleTroopsMode::ShowEnd(Side failSide) {
    // `StrikeFlag` takes whatever is not `First` for the second side, so a draw must not reach it.
    if (failSide != Side::None)
        settings->StrikeFlag(failSide);

    View->Cam().FlyToEnd(failSide == Side::Second);
    resultBattleScreen = Form::Create(settings->resultBattleScreen, "CanvasUnscale");
    resultBattleScreen->Get<BattleResultSetting>()->Show(failSide, *this);
    hud->Hide();
}

// In a draw neither test holds: both armies are deactivated, and nobody dies or cheers.
void BattleTroopsMode::StandDownUnits(Side side, Side failSide) {
    auto& player = PlayerOf(side);
    player.Builder->Hide();
    player.People->Hide();
    for (const auto& troop : player.Builder->Troops()) {
        side == failSide ? troop->Die() : troop->Deactivate();
        if (failSide == Opponent(side))
            troop->Cheer();
    }
}

// Does nothing until `ShowEnd` has created the screen.
void BattleTroopsMode::FadeBanner(float afterSeconds) {
    if (resultBattleScreen)
        resultBattleScreen->Get<BattleResultSetting>()->FadeAway(afterSeconds);
}
