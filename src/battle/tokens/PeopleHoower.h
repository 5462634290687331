#pragma once

#include "battle/tokens/PeopleHoowerData.h"
#include "engine/core/Event.h"
#include "engine/scene/OwnNode.h"
#include "engine/time/RoutineTask.h"

class SubPeopleResourceRender;

/// Draws every token of its side and kind that appears while it is active to one point of the screen.
class PeopleHoower : public Tracked {
public:
    /// With what a token carried and whose it was, when it arrives.
    Event<float, ::Side> onHooweredPeople;
    ::Side Side;

    /// The target is a rectangle of the interface or a node of the world.
    PeopleHoower(PeopleHoowerData data, const Ref<Node>& target);
    /// The target is a point of the viewport, `positionRelativelyCamera`; for `Second` it is mirrored in y.
    explicit PeopleHoower(PeopleHoowerData data);
    /// Tokens under way vanish, and are not reported.
    ~PeopleHoower() override;

    /// Tokens fly to where a node of the world is seen now, or to where a rectangle is when they set out.
    void SetupMagnit(const Ref<Node>& magnit);
    void Activate();
    /// Flights under way wait for the next `Activate`.
    void Deactivate();

private:
    struct Flight {
        Ref<SubPeopleResourceRender> token;
        Task task;
    };

    void OnRegistry(Tracked& object);
    Routine Fly(Ref<SubPeopleResourceRender> token, float seconds);
    Vec2 Target();

    PeopleHoowerData data;
    OwnNode ownMagnet;
    Ref<Node> counterMagnit;
    Vec2 magnitPosScreen{0};
    std::vector<Flight> tweens;
};
