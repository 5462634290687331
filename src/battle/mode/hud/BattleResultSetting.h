#pragma once

#include "battle/Side.h"
#include "battle/mode/hud/HouseSigns.h"
#include "engine/scene/Node.h"
#include "engine/tweens/Tween.h"

class BattleModeBase;
class Wording;

/// The banner that tells how a battle has ended and why, with the houses and the points of both sides.
class BattleResultSetting : public Component {
public:
    Ref<Wording> scoreSide1, scoreSide2;
    Ref<Node> winSide1, winSide2, draw;
    /// The one line that says why.
    Ref<Node> housesTaken, housesLost, timeUp, timeUpEven;
    Required<HouseSigns> housesSide1, housesSide2;
    /// Holds the points, which are small unless they have decided.
    Required<Node> points;

    void Fields(FieldVisitor& v) override;

    /// Shows the battle as it stands at its end; the points count up.
    void Show(Side failSide, const BattleModeBase& battle);
    /// Fades the whole banner out, and destroys it. Another call replaces one that waits.
    void FadeAway(float afterSeconds);

private:
    Tween fade;
};
