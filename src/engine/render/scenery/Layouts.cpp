#include "engine/render/scenery/Layouts.h"

#include "engine/core/Random.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/models/Polygon.h"

namespace {

constexpr float unevenness = .3f;
constexpr int mostCells = 200;

const DataKind layoutFiles("layouts/",
                           [](const std::string& path) { The<DataFolder>().Read<SceneryLayout>(path); });

std::string FileOf(const std::string& name) {
    return "layouts/" + name + ".json";
}

void AddFacingUp(Mesh& mesh, std::vector<Vec3> corners, Color color) {
    if (Polygon::Normal(corners).y < 0)
        std::ranges::reverse(corners);
    mesh.AddPolygon(corners, color);
}

void AddPatch(Mesh& mesh, const SceneryLayout::Patch& patch) {
    std::vector<Vec3> corners;
    for (Vec2 point : patch.points)
        corners.emplace_back(point.x, patch.y, point.y);
    AddFacingUp(mesh, corners, patch.color);
}

void AddLand(Mesh& mesh, const SceneryLayout::Land& land) {
    if (land.colors.empty())
        return;
    const glm::ivec2 cells =
        glm::clamp(glm::abs(land.to - land.from) / std::max(land.cell, .01f), 1.f, float(mostCells));
    Random chance;
    std::vector<Vec3> points;
    for (int row = 0; row <= cells.y; ++row) {
        for (int column = 0; column <= cells.x; ++column) {
            const Vec2 cell = Vec2(column, row) + chance.InsideUnitCircle() * unevenness;
            const Vec2 at = glm::mix(land.from, land.to, cell / Vec2(cells));
            points.emplace_back(at.x, land.y + std::max(std::abs(at.x) - land.flatWidth, 0.f) * land.slope,
                                at.y);
        }
    }
    for (int row = 0; row < cells.y; ++row) {
        for (int column = 0; column < cells.x; ++column) {
            const Vec3* near = &points[row * (cells.x + 1) + column];
            const Vec3* far = near + cells.x + 1;
            const int slant = chance.Range(0, 2);
            AddFacingUp(mesh, {near[0], near[1], far[slant]}, chance.Pick(land.colors));
            AddFacingUp(mesh, {far[0], far[1], near[1 - slant]}, chance.Pick(land.colors));
        }
    }
}

} // namespace

BakedLayout::BakedLayout(const SceneryLayout& layout) {
    for (const SceneryLayout::Thing& thing : layout.things) {
        const Model& model = The<Models>().Get(thing.model);
        const SideColors& side = The<PaletteSides>().Get(thing.side);
        const Dyes dyes = DyesOf(side, thing.accent).Over(model.dyes);
        const Mat4 placement = Math::Compose(thing.at, Math::AngleAxis(thing.turn, Math::up), thing.scale);
        things.Append(model.mesh, placement, &dyes);
        if (model.castsShadow)
            shadows.Append(model.mesh, placement);
        if (model.contact != Vec2(0))
            contacts.push_back(model.ContactAt(placement, side.contact));
    }
    // The upper ones first: what they cover is then never painted.
    auto patches = layout.patches;
    std::ranges::stable_sort(patches, std::greater(), &SceneryLayout::Patch::y);
    for (const SceneryLayout::Patch& patch : patches)
        AddPatch(ground, patch);
    for (const SceneryLayout::Land& land : layout.lands)
        AddLand(ground, land);
    for (Mesh* mesh : {&things, &ground, &shadows}) {
        mesh->vertices.shrink_to_fit();
        mesh->indices.shrink_to_fit();
        mesh->Changed();
    }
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
