#pragma once

#include "battle/Side.h"
#include "battle/mode/camera/CameraBattleMode.h"
#include "engine/render/drawables/Livery.h"

class DamageTimeShaderEffect;
class TargetPartWithHealth;
class Wording;

/// On the root of a battlefield: its two castles, its camera, and the templates of all that a battle puts up.
class BattleTroopsModeRenderSettings : public Component {
public:
    Ref<Node> bazaModelSide1, bazaModelSide2, playerModel;
    Ref<Node> pauseModel, battleHUD, advisorModel, battleTimer, resultBattleScreen;
    Ref<Node> tutorialModelStage1, tutorialModelStage2, canvasForTutorial;
    Ref<Node> bonus1, bonus2, bonus3;
    Ref<Wording> counter1Health, counter2Health;
    Ref<TargetPartWithHealth> colonySide1, colonySide2;
    /// What takes the colour of the victor, and the colours of the two sides.
    Ref<Livery> flagSide1, flagSide2;
    NameIn<PaletteSides> materialFlagSide1, materialSide2;
    Ref<DamageTimeShaderEffect> mainColonyDamageSide1, maineColonyDamageSide2;
    CameraBattleModeSettings cameraSettings;

    void Fields(FieldVisitor& v) override;

    const Ref<TargetPartWithHealth>& Castle(Side side) const {
        return side == Side::First ? colonySide1 : colonySide2;
    }
    const Ref<Node>& LessonOverlay(int lesson) const {
        return lesson == 1 ? tutorialModelStage1 : tutorialModelStage2;
    }
    void ShowCastleHealth(Side side, int health) const;
    void FlashCastle(Side side) const;
    /// The castle of that side shows its enemy's colour.
    void StrikeFlag(Side side) const;
};
