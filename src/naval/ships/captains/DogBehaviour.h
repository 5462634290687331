#pragma once

#include "engine/time/RoutineTask.h"
#include "naval/ships/PartData.h"
#include "naval/ships/captains/Captain.h"

namespace Tessaron {

class IShip;

/// Keeps at the heel of the nearest friend ahead in his lane, and goes home while there is none. He gives
/// `onMove` where other captains start the engine.
class DogBehaviour final : public Captain {
public:
    /// With the speed, of which 0 means the ship's usual one, and the point to make for.
    Event<float, Vec3> onMove;

    DogBehaviour(int idSource, Ref<Node> viewPoint, const DogBehaviourData& data)
        : Captain(std::move(viewPoint)), id(idSource), data(data) {}

    /// His home is where the ship is now.
    void Activate(Side side, bool) override;
    void Deactivate() override { update.reset(); }
    Vec3 HomePosition() const { return homePosition; }

private:
    Routine Guard(Side side);
    Routine Escort(Ref<IShip> master);
    Ref<IShip> NearestFriendAhead(Side side) const;

    int id;
    DogBehaviourData data;
    Vec3 homePosition{0};
    Task update;
};

} // namespace Tessaron
