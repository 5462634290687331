#pragma once

#include "engine/overlay/DebugPanel.h"
#include "naval/ships/factory/SourceShips.h"

namespace Tessaron {

class Captain;
class Engine;
class EngineSteamRender;
class IArmament;
class ShipRender;
class Steer;

/// One ship on a model of the scene, and beside it spare parts on the same model, each with its buttons. A
/// bench says which parts it builds and what its ship is called.
class ShipBench : public DebugPanel {
public:
    Side side = Side::First;
    Required<Node> ship;
    /// Where the spare engine drives to, and the people burst out.
    Ref<Node> target;
    /// The spawn zone of its factory.
    Ref<Node> sourceShip;
    /// Without it, the usual numbers.
    std::shared_ptr<const SourceShipsData> sourceShipData;

    ShipBench();
    ~ShipBench() override;

    void Fields(FieldVisitor& v) override;
    void OnOverlay(Overlay& overlay) override;

protected:
    /// The groups of buttons that a bench shows.
    enum Buttons {
        engineButtons = 1,
        helmButtons = 2,
        captainButton = 4,
        viewButtons = 8,
        wholeShipButtons = 16
    };

    struct Captions {
        std::string fullShip, source;
    };
    /// What the button of the factory launches.
    struct Order {
        std::string kind;
        Side side = Side::First;
    };

    const SourceShipsData& Data() const;
    /// Builds the ship and, where the buttons need them, the spare view and the factory.
    void Build(const std::string& kind, int groups, Captions captions, Order order);
    void AddEngine(const EngineData& data);
    /// He only logs his orders.
    void AddCaptain(Owned<Captain> captain);

    Owned<BaseShip> shipLogic;
    Owned<Steer> steer;
    Owned<Engine> engine;
    Owned<IArmament> masterCannon;

private:
    void LaunchFromSource() const;

    int shownGroups = 0;
    Captions captions;
    Order order;
    Owned<EngineSteamRender> engineRender;
    Owned<Captain> capitan;
    Owned<ShipRender> shipRender;
    Owned<SourceShips> sourceShips;
};

} // namespace Tessaron
