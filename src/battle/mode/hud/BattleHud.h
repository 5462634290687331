#pragma once

#include "battle/Side.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "foundation/ui/Screen.h"

class Wording;

class BattleScoreSettings : public Component {
public:
    /// What the colony of that side has lost, and so the points of its enemy.
    Required<Wording> scoreSide1, scoreSide2;
    Ref<Node> addScore;
    /// Played when the red side scores, and when the player does.
    Ref<EffectCompoundSettings> upScoreRed, upScoreYellow;

    void Fields(FieldVisitor& v) override;
};

/// The two scores over a battle.
class BattleHud : public ScreenOf<BattleScoreSettings> {
public:
    explicit BattleHud(const Ref<Node>& pattern);

    /// Puts it beneath all else on its canvas.
    void Sink() { root->SetAsFirstSibling(); }
    void ShowScore(Side side, int score);
    /// A number that grows over something of that side and rises: a gain for the player where it is the
    /// enemy's.
    Routine ShowAddScore(int amount, Ref<Node> objSource, Side side);
    /// The points that the enemy of that side has just won pop up at its score.
    void ShowUpScore(int amount, Side side);

private:
    Owned<IEffect> upScoreRed, upScoreYellow;
};
