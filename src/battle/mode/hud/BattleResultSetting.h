#pragma once

#include "battle/Side.h"
#include "engine/scene/Node.h"

class Wording;

/// The banner that tells how a battle has ended, with the two scores.
class BattleResultSetting : public Component {
public:
    Ref<Wording> scoreSide1, scoreSide2;
    Ref<Node> winSide1, winSide2, draw;
    /// They explain a verdict that the scores do not.
    Ref<Node> housesTaken, housesLost;

    void Fields(FieldVisitor& v) override;

    /// The scores count up to these. Each is what that side has lost.
    void Show(Side failSide, int score1, int score2);
    /// Fades the whole banner out, and destroys it.
    void FadeAway(float afterSeconds);

private:
    bool fading = false;
};
