#pragma once

#include "naval/ships/factory/SourceShips.h"
#include "naval/weapons/cannons/ColonyCannon.h"

namespace Tessaron {

/// The two factories of a scene that holds "ships/bench/Sea", and its island cannons.
class OpenSea final : public Tracked {
public:
    explicit OpenSea(const SourceShipsData& data);

    SourceShips& SourceOf(Side side) const { return side == Side::First ? *first : *second; }
    /// Also the carrier, of which it keeps a pool of its own for each side.
    Ref<BaseShip> Launch(std::string_view kind, Side side, float x);
    /// Puts up a new cannon on that side's shore, in place of the last one.
    Ref<ColonyCannon> Fortify(Side side, float x);
    bool IsCannon(int id) const;

private:
    struct Island {
        Owned<CacherObjects<BaseShip>> carriers;
        OwnNode cannonModel;
        Owned<ColonyCannon> cannon;
    };

    Island& IslandOf(Side side) { return side == Side::First ? near : far; }

    Owned<SourceShips> first, second;
    Island near, far;
};

} // namespace Tessaron
