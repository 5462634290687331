/*
 * Turns a side into the matching objects of the battlefield, for the health counters, the damage
 * effects and the flags. Each method tests for `Side::First` alone, so any other value,
 * `Side::None` included, ends up at the second side.
 */
#include "battle/mode/BattleTroopsModeRenderSettings.h"

#include "battle/mode/colony/TargetPartWithHealth.h"
#include "battle/troops/views/DamageTimeShaderEffect.h"
#include "engine/models/Palette.h"
#include "engine/text/Wording.h"

COMPONENT(BattleTroopsModeRenderSettings, bazaModelSide1, bazaModelSide2, playerModel, pauseModel, battleHUD,
          advisorModel, battleTimer, resultBattleScreen, tutorialModelStage1, tutorialModelStage2,
          canvasForTutorial, bonus1, bonus2, bonus3, counter1Health, counter2Health, colonySide1, colonySide2,
          flagSide1, flagSide2, materialFlagSide1, materialSide2, mainColonyDamageSide1,
          maineColonyDamageSide2, cameraSettings)

void BattleTroopsModeRenderSettings::ShowCastleHealth(Side side, int health) const {
    (side == Side::First ? counter1Health : counter2Health)->SetText(std::to_string(health));
}

void BattleTroopsModeRenderSettings::FlashCastle(Side side) const {
    (side == Side::First ? mainColonyDamageSide1 : maineColonyDamageSide2)->TakeDamage();
}

// The argument is the loser: when `First` falls, its own flag takes `materialSide2`, the colour of
// the second side.
void BattleTroopsModeRenderSettings::StrikeFlag(Side side) const {
    if (side == Side::First)
        flagSide1->SetSide(materialSide2);
    else
        flagSide2->SetSide(materialFlagSide1);
}
