/*
 * Reads layouts by name, resolves those that build on another one, and bakes them into two meshes
 * and a list of contact shadows. Read applies a look to its base through Dressed; Get bakes the
 * result, and shares it for as long as a caller holds it. Baking spreads the tiles into plain
 * things, makes room, and then appends each model to the mesh that suits its shadow.
 */
#include "engine/render/scenery/Layouts.h"

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/render/scenery/Ground.h"

#include <set>

namespace {

constexpr std::string_view folder = "layouts/", ending = ".json";

// Cuts the name out of the path: "layouts/wood.json" gives "wood". Reading also resolves the base,
// so a name in a look that its base lacks comes up here too.
const DataKind layoutFiles(std::string(folder), [](const std::string& path) {
    The<Layouts>().Read(path.substr(folder.size(), path.size() - folder.size() - ending.size()));
});

std::string FileOf(const std::string& name) {
    return fmt::format("{}{}{}", folder, name, ending);
}

/// The place of `base`, as `look` wants it.
SceneryLayout Dressed(SceneryLayout base, const SceneryLayout& look) {
    std::set<std::string> found;
    // The name is a copy on purpose: for models it comes from the very string that `worn`
    // overwrites, and `found` needs the old one. Each place is looked up once, so two colours can
    // be swapped.
    const auto dress = [&](const auto& wardrobe, std::string name, auto& worn) {
        if (const auto* other = wardrobe.Find(name)) {
            worn = *other;
            found.insert(std::move(name));
        }
    };
    // Colours are matched as text, so the keys of a look must be spelled as ToText writes them.
    for (SceneryLayout::Land& land : base.lands)
        for (Color& color : land.colors)
            dress(look.colors, color.ToText(), color);
    for (SceneryLayout::Patch& patch : base.patches)
        dress(look.colors, patch.color.ToText(), patch.color);
    for (SceneryLayout::Thing& thing : base.things)
        dress(look.models, thing.model, thing.model);
    // Only now, when the looks have been applied, can an empty name mean that a thing is left out.
    std::erase_if(base.things, [](const SceneryLayout::Thing& thing) { return thing.model.empty(); });

    // A replacement that met nothing in the base is refused, so a look cannot quietly go stale
    // when its base changes. This comes before the look's own parts are added, which neither get
    // dressed nor count as found.
    const auto requireFound = [&](const auto& wardrobe) {
        for (const auto& [name, other] : wardrobe)
            RequireData(found.contains(name), fmt::format("\"{}\" to be in the layout {}", name, look.from));
    };
    requireFound(look.colors);
    requireFound(look.models);

    const auto add = [](auto& list, const auto& more) { list.insert(list.end(), more.begin(), more.end()); };
    add(base.lands, look.lands);
    add(base.patches, look.patches);
    add(base.tiles, look.tiles);
    add(base.things, look.things);
    return base;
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
        // A tile without an accent keeps the one copied from layout.tile.
        ground.accent = tile.accent ? tile.accent : ground.accent;
        // Worked out before anything is pushed, because growing `all` may move its elements and
        // leave `ground` dangling. Things on a tile at y = .5 stand at .54.
        const Vec3 top = ground.at + Vec3(0, tileThickness, 0);
        for (const auto& [model, turn] : tile.things)
            all.push_back({.model = model, .at = top, .turn = turn});
    }
    all.insert(all.end(), layout.things.begin(), layout.things.end());
    return all;
}

/// Growing step by step, a mesh of some megabytes would take a whole frame.
void MakeRoom(Mesh& mesh, const Things& all, bool casters) {
    // Starts from what the mesh already holds, since the ground has its patches and lands by then.
    size_t vertices = mesh.vertices.size(), indices = mesh.indices.size();
    for (const SceneryLayout::Thing& thing : all) {
        if (const Model& model = The<Models>().Get(thing.model); model.castsShadow == casters) {
            vertices += model.mesh.vertices.size();
            indices += model.mesh.indices.size();
        }
    }
    mesh.vertices.reserve(vertices);
    mesh.indices.reserve(indices);
}

} // namespace

BakedLayout::BakedLayout(const SceneryLayout& layout) : ground(BakeGround(layout)) {
    const Things all = ThingsOf(layout);
    MakeRoom(things, all, true);
    MakeRoom(ground, all, false);
    for (const SceneryLayout::Thing& thing : all) {
        const Model& model = The<Models>().Get(thing.model);
        const SideColors& side = The<PaletteSides>().Get(thing.side);
        const Dyes dyes = DyesOf(side, thing.accent).Over(model.dyes);
        const Mat4 placement = Math::Compose(thing.at, Math::AngleAxis(thing.turn, Math::up), thing.scale);
        (model.castsShadow ? things : ground).Append(model.mesh, placement, &dyes);
        // Radii of zero mark a model without a contact shadow.
        if (model.contact != Vec2(0))
            contacts.push_back(model.ContactAt(placement, side.contact));
    }
    // Called once both meshes have got all their things.
    things.Changed();
    ground.Changed();
}

bool Layouts::Has(const std::string& name) const {
    return The<DataFolder>().Has(FileOf(name));
}

SceneryLayout Layouts::Read(const std::string& name) const {
    auto layout = The<DataFolder>().Read<SceneryLayout>(FileOf(name));
    // The base is resolved in full first, so a look over another look names the colours and models
    // that the latter shows, not those of the first file.
    return layout.from.empty() ? layout : Dressed(Read(layout.from), layout);
}

// The map holds weak pointers, so a layout goes when its last holder lets go and is baked anew
// when next asked for. If reading throws, the entry stays empty and the next call tries again.
std::shared_ptr<const BakedLayout> Layouts::Get(const std::string& name) {
    auto layout = baked[name].lock();
    if (!layout)
        baked[name] = layout = std::make_shared<BakedLayout>(Read(name));
    return layout;
}
