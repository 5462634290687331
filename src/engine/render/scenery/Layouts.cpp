#include "engine/render/scenery/Layouts.h"

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/render/scenery/Ground.h"

namespace {

const DataKind layoutFiles("layouts/",
                           [](const std::string& path) { The<DataFolder>().Read<SceneryLayout>(path); });

std::string FileOf(const std::string& name) {
    return "layouts/" + name + ".json";
}

using Things = std::vector<SceneryLayout::Thing>;

/// How far apart tiles lie and how thick they are, in the units of the models.
constexpr float tileSpacing = 1.784f, tileThickness = .04f;

/// The tiles with what stands on them, then what has a place of its own.
Things ThingsOf(const SceneryLayout& layout) {
    Things all;
    for (const SceneryLayout::Tile& tile : layout.tiles) {
        SceneryLayout::Thing& ground = all.emplace_back(layout.tile);
        ground.at = tile.hex.At(tileSpacing) + Vec3(0, tile.y, 0);
        ground.accent = tile.accent ? tile.accent : ground.accent;
        const Vec3 top = ground.at + Vec3(0, tileThickness, 0);
        for (const auto& [model, turn] : tile.things)
            all.push_back({.model = model, .at = top, .turn = turn});
    }
    all.insert(all.end(), layout.things.begin(), layout.things.end());
    return all;
}

/// Growing step by step, a mesh of some megabytes would take a whole frame.
void MakeRoom(Mesh& mesh, const Things& all, bool onlyCasters) {
    size_t vertices = 0, indices = 0;
    for (const SceneryLayout::Thing& thing : all) {
        if (const Model& model = The<Models>().Get(thing.model); model.castsShadow || !onlyCasters) {
            vertices += model.mesh.vertices.size();
            indices += model.mesh.indices.size();
        }
    }
    mesh.vertices.reserve(vertices);
    mesh.indices.reserve(indices);
}

/// Adds what `from` has got since it had that many. To place a thing twice would cost twice as much.
void CopyNewest(const Mesh& from, size_t vertices, size_t indices, Mesh& to) {
    const auto shift = uint32_t(to.vertices.size() - vertices);
    to.vertices.insert(to.vertices.end(), from.vertices.begin() + ptrdiff_t(vertices), from.vertices.end());
    for (size_t i = indices; i < from.indices.size(); ++i)
        to.indices.push_back(from.indices[i] + shift);
}

} // namespace

BakedLayout::BakedLayout(const SceneryLayout& layout) : ground(BakeGround(layout)) {
    const Things all = ThingsOf(layout);
    MakeRoom(things, all, false);
    MakeRoom(shadows, all, true);
    for (const SceneryLayout::Thing& thing : all) {
        const Model& model = The<Models>().Get(thing.model);
        const SideColors& side = The<PaletteSides>().Get(thing.side);
        const Dyes dyes = DyesOf(side, thing.accent).Over(model.dyes);
        const Mat4 placement = Math::Compose(thing.at, Math::AngleAxis(thing.turn, Math::up), thing.scale);
        const size_t vertices = things.vertices.size(), indices = things.indices.size();
        things.Append(model.mesh, placement, &dyes);
        if (model.castsShadow)
            CopyNewest(things, vertices, indices, shadows);
        if (model.contact != Vec2(0))
            contacts.push_back(model.ContactAt(placement, side.contact));
    }
    for (Mesh* mesh : {&things, &ground, &shadows})
        mesh->Changed();
}

bool Layouts::Has(const std::string& name) const {
    return The<DataFolder>().Has(FileOf(name));
}

SceneryLayout Layouts::Read(const std::string& name) const {
    return The<DataFolder>().Read<SceneryLayout>(FileOf(name));
}

std::shared_ptr<const BakedLayout> Layouts::Get(const std::string& name) {
    auto layout = baked[name].lock();
    if (!layout)
        baked[name] = layout = std::make_shared<BakedLayout>(Read(name));
    return layout;
}
