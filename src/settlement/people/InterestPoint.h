#pragma once

#include "engine/scene/Component.h"

/// What happens at an interest point, and so what a citizen is seen doing there.
enum class PlaceKind {
    None,
    House,
    FieldPickup,
    MillDrop,
    WoodTake,
    WoodStoreDrope,
    Forest,
    Wall,
    Gate,
    WarriorSquare,
    CastleEnter,
    CastleExit,
    VillageEnter,
    VillageExit,
    Mill,
    BreadDrop,
    WoodTake2,
    WoodStoreTake,
    Well,
    Garden,
    Chat
};

/// A place that citizens walk to: one stop of a route. The points of a route that share a number are
/// alternatives.
class InterestPoint : public Component {
public:
    PlaceKind placeKind = PlaceKind::None;
    std::string waypointLayer = "World";
    int cycleNumber = 0;
    bool isLocked = false;
    /// A citizen stands here or is on his way.
    bool isBusy = false;
    /// Any number of citizens may share the point.
    bool everyTimeFree = false;
    /// A citizen who arrives turns the way the point's node is turned.
    bool usePointDirection = false;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;
};
