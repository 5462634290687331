/*
 * Sets up a warship with towers and tells where the first of them points. The constructor keeps
 * what Arm returns, and Direction01 reads it.
 */
#include "naval/ships/kinds/ShipLinkor.h"

#include "foundation/info/GameInfo.h"
#include "naval/ships/arms/Battery.h"
#include "naval/ships/captains/CapitanShun.h"
#include "naval/ships/helm/Steer.h"
#include "naval/ships/views/ShipRender.h"

namespace Tessaron {

ShipLinkor::ShipLinkor(std::string kind, const Ref<Node>& model, const ShipLinkorData& data, Side side)
    : BaseShip(std::move(kind), Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData), data.crewData, data.towerData.enemy.receiveFriendlyFire}, side,
               {.sideWatchAfterCapture = true, .gunsRunDuringSpawn = true, .collectsBonuses = true}) {
    SetHelm(Make<Steer>(model, data.steerData), Make<CapitanShun>(model, data.capitanData));
    // The shells carry an id that no ship has, so they spare no friend.
    masterTowers = Arm<MasterTowers>(GameInfo::GetUniqueID(), *model, data.towerData);
    AddCapturer(data.capturerData, side);
}

float ShipLinkor::Direction01() const {
    // The pointer is tested before the list, because `front()` of an empty list is undefined.
    if (!masterTowers || masterTowers->Guns().empty())
        return 0;
    // For unit vectors this is a cosine. A gun along -right gives 1 for the first side and -1 for
    // the second.
    return glm::dot(masterTowers->Guns().front()->Render().Direction(),
                    GetSide() == Side::First ? -Math::right : Math::right);
}

} // namespace Tessaron
