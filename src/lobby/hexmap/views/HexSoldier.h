#pragma once

#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "engine/sound/SoundLibrary.h"

namespace Orvik::Hexmap {

/// The chance of the map's figures. It is not that of the rules, so figures never change how a game goes on.
struct FigureChance : Random {
    /// A point of the flat disc about the origin.
    Vec3 RandomInsideCircleWorld(float radius);
};

/// One figure of an army. It is switched off at rest, and shown while it marches, fights or walks back.
/// A new order replaces the one that it is carrying out.
class HexSoldier : public Component {
public:
    SoundName soldierStartSound{"soldier_start"}, soldierFightingSound{"soldier_fighting"},
        soldierFinishSound{"soldier_finish"};
    float scatterRadius = 2; ///< By so much it may miss each waypoint.
    /// How it looks. The copy is made when the figure is first shown, because most figures never are.
    Ref<Node> figure;

    /// Also raised when the figure is switched off on its way.
    Event<HexSoldier&> OnMoveComplete, OnCambackComplete;

    void Fields(FieldVisitor& v) override;
    void OnDisable() override;

    /// Hides the figure, and makes this place its home.
    void RestAt(Vec3 place);
    void Rest() { RestAt(startPos); }
    /// Walks along the waypoints, at the pace that would bring it on to `targetPos` in that time.
    void RunMove(std::vector<Vec3> path, Vec3 targetPos, float duration);
    /// Runs nearly half-way to the cell in half that time, and fights there.
    void RunAttack(Vec3 targetCell, float duration);
    /// Walks home from where it fought, in half that time.
    void RunCameback(float duration);
    /// Falls over if it is shown, and is destroyed.
    void Fall();

    Vec3 RestingPlace() const { return startPos; }
    bool IsOut() const { return GetNode().ActiveSelf(); }

private:
    enum class Errand { None, Move, Attack, Cameback };

    void Begin(Errand next, Routine routine);
    Routine Move(std::vector<Vec3> path, float duration);
    Routine Attack(float seconds);
    Routine Cameback(float seconds);
    Routine WalkTo(Vec3 place, float seconds);
    void Pose(std::string_view trigger);

    Ref<Node> body;
    Errand errand = Errand::None;
    Vec3 startPos{0}, halfPos{0}, endPos{0};
};

} // namespace Orvik::Hexmap
