/*
 * Turns the lines of a recipe into one mesh. A `use` part copies in another model; any other part
 * is shaped once as a solid, then placed and painted for each of its copies. All variety is drawn
 * from one generator seeded with the model's name, so a model looks the same each time it is
 * built. One more draw, or a change in their order, alters everything that comes after it.
 */
#include "engine/models/ModelBuilder.h"

#include "engine/models/Palette.h"

#include <fmt/format.h>

namespace {

constexpr float partVariety = .03f, faceVariety = .025f, darkestFoot = .74f, srgbPower = 2.2f;

/// Recipes are right-handed, the game is left-handed.
const Mat4 toGame = Math::Compose(Math::zero, Math::noTurn, Vec3(-1, 1, 1) * ModelBuilder::unit);

// Depends on the letters and their order alone: "ab" gives 97 * 131 + 98 = 12805. Long names
// simply wrap around.
uint64_t Seed(const std::string& name) {
    uint64_t seed = 0;
    for (char letter : name)
        seed = seed * 131 + uint8_t(letter);
    return seed;
}

/// Makes one vertex of all that lie in the same place.
void Weld(Mesh& mesh) {
    // The first vertex at a place stands for all the others, with its own normal, so the normals
    // have to be worked out again afterwards.
    std::vector<Vertex> kept;
    for (uint32_t& index : mesh.indices) {
        const Vertex& vertex = mesh.vertices[index];
        const auto same = [&](const Vertex& other) { return Math::Same(vertex.position, other.position); };
        index = uint32_t(std::ranges::find_if(kept, same) - kept.begin());
        if (index == kept.size())
            kept.push_back(vertex);
    }
    mesh.vertices = std::move(kept);
}

} // namespace

ModelBuilder::ModelBuilder(Models& models, const std::string& name, const ModelRecipe& recipe, bool coarse)
    : models(models), recipe(recipe), coarse(coarse), chance(Seed(name)) {}

Mesh ModelBuilder::Build(Dyes& dyes) {
    for (const std::string& line : recipe.parts) {
        for (const ModelPart& part : ModelPart::Parse(line)) {
            try {
                part.shape == "use" ? AddModel(part, dyes) : AddSolid(part, dyes);
            } catch (const ModelError& error) {
                // Errors from `Parse` arise outside this block and already name their part.
                throw ModelError(fmt::format("{}: {}", part.text, error.what()));
            }
        }
    }
    mesh.vertices.shrink_to_fit();
    mesh.indices.shrink_to_fit();
    // Measures the bounds that `ProjectUv` divides by, so it has to come first.
    mesh.Changed();
    ProjectUv();
    // The mesh is moved out, so a builder is good for one build.
    return std::move(mesh);
}

std::vector<Mat4> ModelBuilder::Placements(const ModelPart& part) {
    std::vector<Mat4> placements = part.Placements();
    for (Mat4& placement : placements) {
        if (part.scattered) {
            const Quat turn = Math::AngleAxis(chance.Range(0.f, 360.f), Math::up);
            // Multiplied from the right, so each copy turns and grows about its own origin before
            // it is put in its place.
            placement *= Math::Compose(Math::zero, turn, Vec3(chance.Range(.9f, 1.15f)));
        }
        placement = toGame * placement;
    }
    return placements;
}

void ModelBuilder::AddModel(const ModelPart& part, Dyes& dyes) {
    const Model& other = models.Get(part.name);
    // A dye that this recipe has already chosen stays; the other model fills in the rest.
    dyes = dyes.Over(other.dyes);
    // The other mesh is already in the game's units and handedness, and `Placements` would convert
    // it a second time. The inverse takes it back to a recipe's terms first.
    for (const Mat4& placement : Placements(part))
        mesh.Append(coarse && other.coarse ? *other.coarse : other.mesh, placement * glm::inverse(toGame));
}

void ModelBuilder::AddSolid(const ModelPart& part, Dyes& dyes) {
    const Solid solid = Solid::Of(part, coarse);
    const std::optional<Color> color = Palette::Find(part.name);
    if (!color)
        throw ModelError(fmt::format("there is no colour \"{}\"", part.name));
    const std::optional<Dyes::Slot> slot = Palette::SlotOf(part.name);
    if (slot)
        dyes.colors[*slot] = Pack(*color);

    std::vector<float> shades;
    const Mesh shape = Shape(solid, part.smooth || (coarse && part.shape != "quad"), shades);
    for (const Mat4& placement : Placements(part)) {
        const size_t first = mesh.vertices.size();
        // Drawn for each copy, while the shades of the faces are shared by all copies. For a face
        // of shade 1 the two together stay between about .946 and 1.056.
        const float partShade = 1 + chance.Range(-partVariety, partVariety);
        // Adds the vertices in the order of `shape`, which lets `shades` be matched to them by
        // index.
        mesh.Append(shape, placement);
        for (size_t i = 0; i < shades.size(); ++i)
            Paint(mesh.vertices[first + i], *color, slot, partShade * shades[i]);
    }
}

Mesh ModelBuilder::Shape(const Solid& solid, bool smooth, std::vector<float>& shades) {
    Mesh shape;
    for (const Solid::Face& face : solid.faces) {
        shape.AddPolygon(face.corners, {});
        // `resize` fills only the new entries, so all corners of one face get the same shade and
        // earlier faces keep theirs.
        shades.resize(shape.vertices.size(), face.shade * (1 + chance.Range(-faceVariety, faceVariety)));
    }
    if (smooth) {
        Weld(shape);
        shape.RecalculateNormals();
        // A joined vertex belongs to several faces, so none of their shades would be right for it.
        shades.assign(shape.vertices.size(), 1);
    }
    return shape;
}

void ModelBuilder::Paint(Vertex& vertex, Color color, std::optional<Dyes::Slot> slot, float shade) const {
    const float height = std::max(vertex.position.y, 0.f);
    // The vertex is already in the game's units, so the foot is converted too. With a foot of 20,
    // a vertex at .1 is halfway up and gets .87 of its light.
    if (recipe.foot > 0)
        shade *= Math::Lerp(darkestFoot, 1, height / (recipe.foot * unit));
    // Shades are amounts of light, and the colours are in sRGB.
    const Vec3 shaded =
        std::pow(shade, 1 / srgbPower) * (slot ? Vec3(Vertex::fullShade) : Vec3(color.AsVec4()));
    // A dyed part stores its shade alone. Full light gives 204, which `Mesh::Append` turns back
    // into 1.
    vertex.color = Pack({shaded.r, shaded.g, shaded.b});
    vertex.finish = slot ? uint8_t(*slot) : uint8_t(Vertex::Plain + int(recipe.finish));
    // The higher a vertex, the further it leans: 2 degrees at a height of 1 move it by .035,
    // stored as 44. The clamp keeps the result within a signed byte.
    vertex.sway = int8_t(127 * Math::Clamp01(height * glm::radians(recipe.sway) / Vertex::widestSway));
}

/// Spreads a texture over the model as seen from above, or from behind if it is flatter that way.
void ModelBuilder::ProjectUv() {
    // A flat model has no size along one axis, and the minimum avoids dividing by zero there.
    const Vec3 size = glm::max(mesh.bounds.Size(), 1e-6f);
    for (Vertex& vertex : mesh.vertices) {
        const Vec3 share = (vertex.position - mesh.bounds.Min()) / size;
        // A model 1 high and 3 deep is seen from above, one 3 high and 1 deep from behind. The
        // subtraction makes the second coordinate run downwards.
        vertex.uv = {share.x, 1 - (size.y <= size.z ? share.z : share.y)};
    }
}
