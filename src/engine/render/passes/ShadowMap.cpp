/*
 * Fits an orthographic view along the sunlight around the points that need shadows, and draws
 * casters into it as depth. `Draw` first lets `Fit` decide whether the covered box still serves,
 * then redraws the still map if the box or the print of the still casters changed. Moving casters
 * go on top of a copy, and `current` points to whichever map is complete. `ToTexture` and
 * `TexelSize` describe the box of the last `Draw`, so they are to be asked after it.
 */
#include "engine/render/passes/ShadowMap.h"

#include "engine/render/passes/WorldShaders.h"

#include <glm/gtc/matrix_transform.hpp>

namespace {

/// Shadows are received between these heights, and cast from this far towards the sun, at a world scale of 1.
constexpr float lowestGround = -.4f, highestRoof = 2, casterReach = 14;
/// Room for the camera to move before all still shadows must be drawn again.
constexpr float slack = 1.06f;
/// A look towards the horizon gets shadows up to this many times the camera's height away.
constexpr float farthestInHeights = 5;
constexpr float depthBiasInTexels = .7f;

std::vector<Vec3> GroundInSight(const Viewpoint& view, float worldScale) {
    // At height 10 the limit is 50; below height 3 it stays 15, so that a low camera still gets
    // shadows. The far clip plane caps both.
    const float farthest = std::min(view.lens.farClip, std::max(view.position.y, 3.f) * farthestInHeights);
    std::vector<Vec3> corners;
    for (Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
        const Ray ray = view.RayThrough(corner);
        for (float height : {lowestGround * worldScale, highestRoof * worldScale}) {
            // From height 10 with a slope of -.5, height 2 is met at distance 16. A ray that does
            // not fall never meets the ground and takes the limit instead.
            const float distance = ray.direction.y < 0 ? (height - ray.origin.y) / ray.direction.y : farthest;
            corners.push_back(ray.At(std::clamp(distance, 0.f, farthest)));
        }
    }
    return corners;
}

std::vector<Vec3> CornersOf(const Bounds& bounds) {
    std::vector<Vec3> corners;
    for (int i = 0; i < 8; ++i)
        corners.push_back(bounds.center +
                          bounds.extents * Vec3(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1));
    return corners;
}

} // namespace

ShadowMap::ShadowMap(Graphics& graphics, int size)
    : graphics(graphics), settings{size, size, false, true}, drawer(graphics), merged(graphics),
      program(graphics.MakeProgram(WorldShaders::shadowVertex, WorldShaders::shadowFragment)) {}

void ShadowMap::Forget() {
    current = nullptr;
    still.reset();
    moving.reset();
    stillPrint.reset();
}

void ShadowMap::Draw(const DrawList& list, const Sunlight& sun, const std::optional<Bounds>& subject) {
    const Viewpoint& view = list.View();
    worldScale = sun.worldScale;
    // Level whatever the pitch, so it still gives the map a direction when the camera looks
    // straight down.
    const Vec3 ahead = glm::cross(view.rotation * Math::right, Math::up);
    const bool moved = Fit(subject ? CornersOf(*subject) : GroundInSight(view, sun.worldScale), ahead,
                           Math::Normalized(sun.toSun));
    // Zero stands for no shadows, so switching them off clears the still map once and later
    // pictures reuse it.
    const uint64_t print = sun.shadows ? list.stillShadowsPrint : 0;
    // Only after `Fit`, which may have changed the box. Still and moving casters share this
    // matrix.
    program->Set("toClip", ToClip());
    if (!still)
        still = graphics.MakeTarget(settings);
    if (moved || print != stillPrint) {
        stillPrint = print;
        graphics.DrawInto(still.get(), still->Whole());
        graphics.Clear({}, true);
        if (sun.shadows)
            DrawCasters(list.stillShadows);
    }
    current = still.get();
    if (!sun.shadows || list.movingShadows.all.empty())
        return;
    if (!moving)
        moving = graphics.MakeTarget(settings);
    current = moving.get();
    // The copy takes the place of a clear.
    graphics.Copy(*still, current, current->Whole());
    DrawCasters(list.movingShadows);
}

void ShadowMap::DrawCasters(const DrawList::Batches& casters) {
    std::vector<const DrawList::Batch*> large;
    for (const DrawList::Batch& batch : casters.all)
        if (!merged.Take(batch))
            large.push_back(&batch);
    merged.Draw(*program);
    drawer.Draw(large, [&](const auto&, Gpu::DrawCall& call) { call.program = program.get(); });
}

Bounds ShadowMap::Around(const std::vector<Vec3>& corners) const {
    // Starts from the first corner, or the box would take in the origin too; `corners` must not be
    // empty.
    Bounds bounds{toSunSpace * corners[0]};
    for (Vec3 corner : corners)
        bounds.Encapsulate(toSunSpace * corner);
    return bounds;
}

bool ShadowMap::Fit(const std::vector<Vec3>& corners, Vec3 ahead, Vec3 toSun) {
    const Bounds needed = Around(corners);
    // Extents of 10 by 10 are given up once 7 by 7 would do, as 100 is more than 98. Otherwise
    // texels would stay coarse after the camera has come closer.
    const bool wasteful = covered.extents.x * covered.extents.y > 2 * needed.extents.x * needed.extents.y;
    if (toSun == sunDirection && covered.Contains(needed.Min()) && covered.Contains(needed.Max()) &&
        !wasteful)
        return false;
    sunDirection = toSun;
    toSunSpace = glm::conjugate(Math::LookRotation(-toSun, ahead));
    // Measured again, because `needed` was taken in the old sun space.
    covered = Around(corners);
    // An extent of 10 becomes 10.61. The constant keeps a flat box from having no thickness, by
    // which the rounding below would divide.
    covered.extents = covered.extents * slack + .01f;
    // In whole texels, so that the edges of shadows do not jump when the camera has only moved.
    const Vec3 texel = covered.Size() / float(settings.width);
    covered.center = glm::round(covered.center / texel) * texel;
    return true;
}

Mat4 ShadowMap::ToClip() const {
    // Depth grows away from the sun, so the near side is moved towards it to catch casters outside
    // the box.
    const Vec3 low = covered.Min(), high = covered.Max();
    return glm::orthoLH_NO(low.x, high.x, low.y, high.y, low.z - casterReach * worldScale, high.z) *
           glm::mat4_cast(toSunSpace);
}

Mat4 ShadowMap::ToTexture() const {
    // Moves the point looked up, not the casters, a little towards the sun, lest a surface shade
    // itself through the coarseness of the map.
    const Mat4 bias = glm::translate(Mat4(1), sunDirection * TexelSize() * depthBiasInTexels);
    // Read from the right: bias in the world, then to clip space, then from -1..1 to 0..1.
    return Math::Compose(Vec3(.5f), Math::noTurn, Vec3(.5f)) * ToClip() * bias;
}

float ShadowMap::TexelSize() const {
    return 2 * std::max(covered.extents.x, covered.extents.y) / float(settings.width);
}
