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

/// Growing step by step, a mesh of some megabytes would take a whole frame.
void MakeRoom(Mesh& mesh, const SceneryLayout& layout, bool onlyCasters) {
    size_t vertices = 0, indices = 0;
    for (const SceneryLayout::Thing& thing : layout.things) {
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
    MakeRoom(things, layout, false);
    MakeRoom(shadows, layout, true);
    for (const SceneryLayout::Thing& thing : layout.things) {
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

std::shared_ptr<const BakedLayout> Layouts::Get(const std::string& name) {
    auto layout = baked[name].lock();
    if (!layout)
        baked[name] = layout =
            std::make_shared<BakedLayout>(The<DataFolder>().Read<SceneryLayout>(FileOf(name)));
    return layout;
}
