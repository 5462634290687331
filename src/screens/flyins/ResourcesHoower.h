#pragma once

#include "screens/flyins/PositionTweenCurve.h"
#include "screens/flyins/ResourceRender2D.h"

/// Flies tokens to a landing point, and hands each back to its source when it has arrived.
class ResourcesHoower : public Tracked {
public:
    struct ResourcesHoowerData {
        /// How long a flight lasts, in seconds.
        float speedMin = 0.3f, speedMax = 0.45f;
        PositionTweenCurve::Data curveChangePos;

        FIELDS(speedMin, speedMax, curveChangePos)
    };

    /// A flight has ended, also one that was stopped.
    Event<ResourceRender2D&> onHoowered;

    ResourcesHoower(Ref<Node> landing, ResourcesHoowerData data)
        : magnit(std::move(landing)), data(std::move(data)) {}

    /// Aims at another node.
    void Activate(Ref<Node> landing) { magnit = std::move(landing); }
    void AddResource(const Ref<ResourceRender2D>& token);
    /// Stops all flights. Their tokens count as arrived in the next frame.
    void Deactivate();

    int Flights() const { return static_cast<int>(tweens.size()); }

private:
    Routine Fly(Ref<ResourceRender2D> token);

    Ref<Node> magnit;
    ResourcesHoowerData data;
    std::optional<PositionTweenCurve> curve; ///< All flights sway alike.
    std::vector<Ref<RoutineTask>> tweens;
};
