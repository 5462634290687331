#include "engine/core/Random.h"
#include "engine/render/scenery/Layouts.h"
#include "engine/render/scenery/Scenery.h"
#include "engine/scene/Node.h"
#include "lobby/hexmap/views/HexMapPlace.h"

#include <set>

namespace Orvik::Hexmap {

/// Lays wild tiles between and around the cells of a level that names no layout for its land.
class HexMapLand : public Component {
public:
    int ring = 2; ///< How many tiles the land reaches beyond the cells.
    int seed = 1;
    SceneryLayout::Thing tile;
    std::vector<ModelName> grows; ///< One of them stands on each tile.

    void Fields(FieldVisitor& v) override;

    void Start() override {
        const auto scenery = GetNode().Get<Scenery>();
        if (!scenery->layout.empty())
            return;
        std::set<HexPlace> taken;
        for (const auto& place : GetNode().Parent()->GetAllInChildren<HexMapPlace>(Among::All))
            taken.insert(place->hex);
        std::set<HexPlace> land = taken;
        for (int reach = 0; reach < ring; ++reach)
            for (const auto& [column, row] : std::set(land))
                for (const auto& [aside, ahead] : neighbours)
                    land.insert({column + aside, row + ahead});

        SceneryLayout layout;
        layout.tile = tile;
        Random chance = Random().Fork(seed);
        for (const HexPlace hex : land)
            if (!taken.contains(hex))
                layout.tiles.push_back({.hex = hex,
                                        .y = chance.Range(-.03f, .01f),
                                        .things = {{chance.Pick(grows), chance.Range(0, 18) * 20.f}}});
        scenery->Show(layout);
    }

private:
    static constexpr HexPlace neighbours[]{{0, 2}, {0, -2}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}};
};

COMPONENT(HexMapLand, ring, seed, tile, grows)

} // namespace Orvik::Hexmap
