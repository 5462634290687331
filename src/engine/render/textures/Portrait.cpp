/*
 * Takes a square picture of a single model or of the models in a template. PiecesOf gathers the
 * models and turns them towards the camera, Measure finds their extent, and Frame sets the camera
 * far enough away to fit it. Take then draws the pieces with their shadows in the colours of the
 * chosen side.
 */
#include "engine/render/textures/Portrait.h"

#include "engine/Display.h"
#include "engine/render/Renderer.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/scene/Templates.h"

namespace {

constexpr float fieldOfView = 14, margin = 1.1f, ambient = .66f;
constexpr float heightOfFullSize = 1600, leastShare = .4f;
/// As the viewer sees it: from the upper left, over the shoulder.
constexpr Vec3 toSun{-3.4f, 5.6f, -8};

struct Piece {
    const Model* model;
    Mat4 placement;
};

std::vector<Piece> PiecesOf(const Portrait& portrait) {
    // The camera looks along forward, so a half turn makes a model with no turn of its own face
    // it.
    const Mat4 pose = glm::mat4_cast(Math::AngleAxis(180 - portrait.turn, Math::up));
    if (portrait.from.empty())
        return {{&The<Models>().Get(portrait.model), pose}};
    std::vector<Piece> pieces;
    for (const auto& renderer : The<Templates>().Get(portrait.from)->GetAllInChildren<MeshRenderer>())
        if (!renderer->model.empty())
            pieces.push_back(
                {&The<Models>().Get(renderer->model), pose * renderer->GetNode().LocalToWorld()});
    return pieces;
}

Bounds Measure(const std::vector<Piece>& pieces, Quat seenFrom) {
    std::optional<Bounds> bounds;
    for (const auto& [model, placement] : pieces) {
        for (const Vertex& vertex : model->mesh.vertices) {
            // Undoing the camera's rotation gives bounds along the axes of the picture, so their x
            // and y are the width and height to be fitted.
            const Vec3 point = glm::conjugate(seenFrom) * Vec3(placement * Vec4(vertex.position, 1));
            // Starts at the first vertex, not at the origin, which may lie outside the figure.
            bounds = bounds.value_or(Bounds{point});
            bounds->Encapsulate(point);
        }
    }
    // Without a vertex there is still a size, so the camera's distance does not become 0.
    return bounds.value_or(Bounds{Math::zero, Math::one});
}

Viewpoint Frame(const Portrait& portrait, const std::vector<Piece>& pieces) {
    const Quat rotation = Math::AngleAxis(portrait.pitch, Math::right);
    const Bounds seen = Measure(pieces, rotation);
    const float height = portrait.height.value_or(margin * std::max(seen.Size().x, seen.Size().y));
    // Half the height over the tangent of half the angle. A figure 2 high gets a height of 2.2,
    // and with 7 degrees to either side the camera stands about 8.96 away.
    const float distance = height / 2 / std::tan(glm::radians(fieldOfView / 2));
    // The measured centre is along the camera's axes and has to be turned back into the world.
    const Vec3 center = portrait.center.value_or(rotation * seen.center);
    return {center - rotation * Math::forward * distance,
            rotation,
            {fieldOfView, 0, distance / 4, distance * 4},
            1};
}

} // namespace

Texture Portrait::Take() const {
    // On a display 800 high the share is .5, so a size of 256 gives 128 pixels. At 320 the share
    // would be .2 but is held at .4, which gives 103 after rounding up.
    const int pixels =
        Math::CeilToInt(float(size) * std::clamp(The<Display>().size.y / heightOfFullSize, leastShare, 1.f));
    Texture texture(pixels, pixels);
    const std::vector<Piece> pieces = PiecesOf(*this);
    const SideColors& colors = The<PaletteSides>().Get(side);
    const Tones tones{DyesOf(colors, accent, hair)};

    DrawList list;
    list.contactHeight = 0;
    list.Begin(Frame(*this, pieces));
    for (const auto& [model, placement] : pieces) {
        list.Add(*model, placement, tones);
        list.AddShadow(model->mesh, placement, true);
        list.AddContact(model->ContactAt(placement, colors.contact));
    }
    // The subject is measured again without a rotation, because here the bounds are wanted along
    // the axes of the world.
    WorldPass::Setting setting{
        .sun = {toSun}, .background = {0, 0, 0, 0}, .subject = Measure(pieces, Math::noTurn)};
    setting.atmosphere.ambient = ambient;
    The<Renderer>().DrawInto(texture, list, setting);
    return texture;
}
