#pragma once

#include "battle/troops/SourceUnits.h"
#include "foundation/pool/CacherObjects.h"
#include "naval/ships/BaseShip.h"
#include "naval/ships/factory/SourceShipsData.h"

namespace Tessaron {

/// The factory of one side's ships, with a pool for each kind that is sold. It owns all in its pools.
class SourceShips final : public SourceUnits {
public:
    static constexpr int mostOfOneKind = 30;

    /// A change counts for the ships that are built afterwards.
    SourceShipsData data;

    /// `model` is the side's spawn zone: ships take its height, its depth and its facing.
    SourceShips(const Ref<Node>& model, SourceShipsData data, bool collectStats = false);

    /// Launches a ship from its pool at the x of `pos`; the case of the kind does not count. Null for a kind
    /// without a pool or with all its ships out, and where `Create` fails.
    Ref<BaseShip> Spawn(Vec3 pos, std::string_view kindShip, Side side);

    /// Puts a ship that is in no play on its launch line, and activates it.
    void Launch(BaseShip& ship, float x, Side side) const;

    /// Only builds one, for the caller to keep and to activate. An unknown kind gives a shun. A template that
    /// lacks something is logged, and gives null.
    Owned<BaseShip> Create(Side side, Vec3 startPos, std::string_view kindShip) const;
    /// The same on a model that stands in the scene, which the ship takes over.
    static Owned<BaseShip> CreateOn(const Ref<Node>& model, std::string_view kindShip,
                                    const SourceShipsData& data, Side side);

    /// The ships that are out, sinking ones included, pool after pool.
    std::vector<Ref<IShip>> GetShips() const;

private:
    OwnedList<CacherObjects<BaseShip>> pools; ///< By the places of their recipes.
    Side buildsFor = Side::None;
    bool collectStats;
};

} // namespace Tessaron
