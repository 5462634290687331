#pragma once

#include "battle/Side.h"
#include "battle/mode/hud/HouseSigns.h"
#include "engine/paint/Box.h"
#include "engine/time/Timer.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "foundation/ui/Screen.h"

#include <set>

class BattleTimer;
class BuildingsManager;
class Wording;

class BattleScoreSettings : public Component {
public:
    /// What the colony of that side has lost, and so the points of its enemy.
    Required<Wording> scoreSide1, scoreSide2;
    /// The chips that hold them; the higher one turns gold when the points begin to count.
    Required<Box> chipSide1, chipSide2;
    Required<HouseSigns> housesSide1, housesSide2;
    /// Where a word about a last house or the last minute stands for a moment.
    Required<Node> bubble;
    Ref<Node> addScore;
    /// Played when the red side scores, and when the player does.
    Ref<EffectCompoundSettings> upScoreRed, upScoreYellow;

    void Fields(FieldVisitor& v) override;
};

/// What decides a battle, over the field: the houses of both sides, and beneath them the points.
class BattleHud : public ScreenOf<BattleScoreSettings> {
public:
    explicit BattleHud(const Ref<Node>& pattern);

    /// Puts it beneath all else on its canvas.
    void Sink() { root->SetAsFirstSibling(); }
    /// Shows the houses of that side from now on.
    void Watch(Side side, const BuildingsManager& colony);
    /// Whatever becomes of the houses after the battle is not shown.
    void StopWatching() { watching = false; }
    void ShowScore(Side side, int score);
    /// The points grow when the clock is about to decide.
    Routine HeedClock(Ref<const BattleTimer> clock);
    /// A number that grows over something of that side and rises: a gain for the player where it is the
    /// enemy's.
    Routine ShowAddScore(int amount, Ref<Node> objSource, Side side);
    /// The points that the enemy of that side has just won pop up at its score.
    void ShowUpScore(int amount, Side side);

private:
    void OnHouses(Side side, const BuildingsManager& colony);
    void Tell(std::string line, const std::string& sound);
    void GildLeader() const;

    Owned<IEffect> upScoreRed, upScoreYellow;
    std::set<Side> toldOfLastHouse;
    Timer hidingBubble;
    int score1 = 0, score2 = 0;
    bool watching = true;
    bool pointsCount = false;
};
