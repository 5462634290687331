#pragma once

#include "engine/time/Timer.h"
#include "naval/ships/BaseShip.h"

// The kinds that carry a charge, which also goes off when they are sunk.
namespace Tessaron {

/// Blows itself up near an enemy ship, and hurts all ships round it.
class ShipKamikaze final : public BaseShip {
public:
    ShipKamikaze(std::string kind, const Ref<Node>& model, const ShipKamikazeData& data, Side side);

private:
    void OnStopEngine() override { Sink(); }
};

/// Strikes the ships in its way, runs ashore and blows up there. Its charge hurts only island cannons.
class ShipRam final : public BaseShip {
public:
    ShipRam(std::string kind, const Ref<Node>& model, const ShipRamData& data, Side side);

private:
    void OnStopEngine() override;
    void Sink() override;

    float dalyKillAfterLanding;
    Timer autoKilling;
};

} // namespace Tessaron
