/*
 * Sets up a ship whose captain steers it through an event rather than by a march straight ahead.
 * DogBehaviour raises `onMove`, MakeFor turns that into an engine speed and a heading, and OnSteer
 * shortens the steps.
 */
#include "naval/ships/kinds/ShipRemtokSmall.h"

#include "battle/troops/components/EngineComponent.h"
#include "naval/ships/arms/Repairer.h"
#include "naval/ships/captains/DogBehaviour.h"
#include "naval/ships/helm/Steer.h"
#include "naval/ships/views/ShipRender.h"

namespace Tessaron {

ShipRemtokSmall::ShipRemtokSmall(std::string kind, const Ref<Node>& model, const ShipRemtokSmallData& data,
                                 Side side)
    : BaseShip(std::move(kind), Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData), data.crewData, data.receiveFriendlyFire}, side,
               {.diesOnSideChange = true, .healthOutsideEntity = true}) {
    auto guard = Make<DogBehaviour>(ID(), model, data.capitanData);
    // Subscribed before SetHelm, as `guard` is moved away there.
    guard->onMove.Add(*this, [this](float speed, Vec3 target) { MakeFor(speed, target); });
    SetHelm(Make<Steer>(model, data.steerData), std::move(guard));
    Arm<Repairer>(ID(), model, data.repairData);
}

void ShipRemtokSmall::MakeFor(float speed, Vec3 target) {
    if (engine) {
        // A speed of 0 or less means the engine's own speed from its data.
        engine->State.speedMove = speed > 0 ? speed : engine->Data.speedMove;
        engine->State.isStop = false;
    }
    // Only the sign counts: a target behind or exactly abeam turns the heading round.
    const Vec3 ahead = MarchDirection(GetSide());
    navigator->Activate(glm::dot(target - body->Position(), ahead) > 0 ? ahead : -ahead);
}

// It is never told to stop: it comes to rest at its last point, which is near.
void ShipRemtokSmall::OnSteer(bool canMove, Vec3 nextPoint) {
    // From 0 towards 10, the base gets 4.
    constexpr float shareOfWay = 0.4f;
    if (canMove)
        BaseShip::OnSteer(true, Math::Lerp(body->Position(), nextPoint, shareOfWay));
}

} // namespace Tessaron
