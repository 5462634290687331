/*
 * Draws one picture from a draw list. `Draw` keeps a target of the wanted size and samples and
 * hands it to `DrawInto`, which stores the setting and the matrices that the later steps share.
 * Shadows come first, since the meshes look them up; solid meshes then fill the depth that
 * contacts, see-through things and ribbons are tested against. Mesh programs are chosen by style
 * in `Prepare` and get the light when first used in a picture.
 */
#include "engine/render/passes/WorldPass.h"

#include "engine/render/passes/WorldShaders.h"
#include "engine/render/textures/Texture.h"

#include <glm/gtc/color_space.hpp>

#include <algorithm>

namespace {

using enum Gpu::Number;
using Contact = DrawList::Contact;
using RibbonVertex = DrawList::RibbonVertex;

constexpr double secondsOfAGust = 3;

constexpr Gpu::Attribute contactAttributes[] = {{0, 3, Float, offsetof(Contact, center)},
                                                {1, 4, Float, offsetof(Contact, axes)},
                                                {2, 4, Byte, offsetof(Contact, color)}};
constexpr Gpu::Attribute ribbonAttributes[] = {{0, 3, Float, offsetof(RibbonVertex, position)},
                                               {1, 4, Byte, offsetof(RibbonVertex, color)}};

// Light may only be added and multiplied in linear values.
Vec3 Linear(Color color) {
    return glm::convertSRGBToLinear(Vec3(color.AsVec4()));
}

/// How much red and blue a shadow on level ground takes for each part of green.
Vec3 ShadowHue(Vec3 sky, Vec3 sun) {
    // The share of light left in shadow, bent as the mesh shader bends it, then taken from 1. With
    // sky .2 and sun .6 in red, .25 bends to .56 and .44 is taken; if green loses .37, red's
    // factor is about 1.2. The larger constant below the line keeps the result above zero without
    // sun, so green can be divided by.
    const Vec3 taken = 1.f - glm::pow((sky + .001f) / (sky + sun + .002f), Vec3(1 / 2.4f));
    return taken / taken.g;
}

/// How high its first copy reaches, roughly.
float TopOf(const DrawList::Batch& batch) {
    const Bounds& bounds = batch.style.mesh->bounds;
    // The second row yields the world's height. `front` needs at least one instance.
    return glm::dot(batch.instances.front().rows[1], Vec4(bounds.center + Math::up * bounds.extents.y, 1));
}

} // namespace

WorldPass::WorldPass(Graphics& graphics, Quality quality)
    : graphics(graphics), quality(quality), shadows(graphics, quality.shadowMapSize), drawer(graphics),
      buffer(graphics.MakeBuffer()),
      contactProgram(graphics.MakeProgram(WorldShaders::contactVertex, WorldShaders::contactFragment)),
      ribbonProgram(graphics.MakeProgram(WorldShaders::ribbonVertex, WorldShaders::ribbonFragment)) {}

Gpu::Target& WorldPass::Draw(DrawList& list, const Setting& newSetting, glm::ivec2 size) {
    const Gpu::TargetSettings wanted{size.x, size.y, true, true, newSetting.oneSample ? 1 : quality.samples};
    if (!target || target->settings != wanted) {
        target.reset(); // first, or both would take room at once
        target = graphics.MakeTarget(wanted);
    }
    DrawInto(*target, list, newSetting);
    return *target;
}

void WorldPass::DrawInto(Gpu::Target& picture, DrawList& list, const Setting& newSetting) {
    const Viewpoint& view = list.View();
    setting = newSetting;
    // Scaling y by -1 turns the picture upside down, which also reverses the winding that
    // `Prepare` corrects.
    toClip = Math::Compose(Math::zero, Math::noTurn, {1, setting.topRowFirst ? -1 : 1, 1}) * view.toClip;
    // As a plane: its dot product with (x, y, z, 1) is the depth of that point along the view.
    toDepth = {view.forward, view.DepthOf(Math::zero)};
    // The uniforms of the last picture no longer hold, so each program must get them again.
    lightIsSet = {};
    seen = picture.Whole();
    // With a foot of .25, a picture 800 high is drawn from row 200 up, 600 rows in all.
    seen.y = int(float(seen.height) * setting.hiddenFoot);
    seen.height -= seen.y;

    // Before the target is set, as drawing the maps changes the target.
    shadows.Draw(list, setting.sun, setting.subject);
    graphics.DrawInto(&picture, picture.Whole());
    const Vec4 background = setting.background.AsVec4();
    // Colour is multiplied by alpha: white at alpha .5 clears to .5 in all four channels.
    graphics.Clear(Vec4(Vec3(background) * background.a, background.a), true);
    DrawSolid(list);
    DrawContacts(list);
    DrawSeeThrough(list);
    DrawRibbons(list);
}

void WorldPass::Forget() {
    target.reset();
    shadows.Forget();
}

void WorldPass::Prepare(const DrawList::Style& style, Gpu::DrawCall& call) {
    call.program = &ProgramFor(style);
    call.scissor = seen;
    // The shadow map has slot 0, where a sampler points by default; the style's picture has slot
    // 1.
    call.textures[0] = &shadows.Content();
    // Upside down, every front face runs the other way round.
    if (setting.topRowFirst && call.cull == Gpu::Cull::Back)
        call.cull = Gpu::Cull::Front;
    if (!style.texture)
        return;
    call.textures[1] = &style.texture->OnCard(graphics);
    // Styles share programs, so these are set for each call.
    call.program->Set("uvPlacement", style.uv);
    call.program->Set("cutoff", style.cutoff);
}

Gpu::Program& WorldPass::ProgramFor(const DrawList::Style& style) {
    // 0 is plain, 1 unlit, 2 textured, 3 both.
    const size_t kind = (style.texture ? 2 : 0) + style.unlit;
    std::unique_ptr<Gpu::Program>& program = meshPrograms[kind];
    if (!program) {
        // Both stages get the same switches, because the outputs of one must match the inputs of
        // the other.
        const std::string switches = std::string(style.texture ? "#define TEXTURED\n" : "") +
                                     (style.unlit ? "#define UNLIT\n" : "") +
                                     (quality.softShadows ? "#define SOFT_SHADOWS\n" : "");
        program =
            graphics.MakeProgram(switches + WorldShaders::meshVertex, switches + WorldShaders::meshFragment);
        program->Set("picture", 1);
    }
    // `exchange` answers the old flag, so the light is set once for each program and picture.
    if (!std::exchange(lightIsSet[kind], true))
        SetLight(*program);
    return *program;
}

void WorldPass::SetLight(Gpu::Program& program) const {
    const Atmosphere& air = setting.atmosphere;
    const Vec3 toSun = Math::Normalized(setting.sun.toSun);
    const Vec3 sun = Linear(setting.sun.color) * setting.sun.intensity, sky = Linear(air.sky) * air.ambient;
    program.Set("toClip", toClip);
    program.Set("toSun", toSun);
    program.Set("sun", sun);
    program.Set("sky", sky);
    // Level ground receives the sun by the height of its direction, and nothing from below the
    // horizon.
    program.Set("shadowHue", ShadowHue(sky, sun * std::max(toSun.y, 0.f)));
    program.Set("equator", Linear(air.equator) * air.ambient);
    // Turns depth into a share of the fog: with a start of 20 and an end of 60, depth 30 gives
    // .25. The lower bound avoids dividing by zero.
    program.Set("toFog",
                (toDepth - Vec4(0, 0, 0, air.fogStart)) / std::max(air.fogEnd - air.fogStart, .001f));
    program.Set("fogColor", air.fogColor.WithAlpha(air.fog ? 1 : 0).AsVec4());
    // At 7.5 seconds this is .5. The remainder is taken in double, so that long play does not make
    // the wind jerky.
    program.Set("wind", float(std::fmod(setting.seconds / secondsOfAGust, 1)));
    program.Set("worldScale", setting.sun.worldScale);
    program.Set("toShadow", shadows.ToTexture());
    program.Set("shadowTexel", 1.f / float(quality.shadowMapSize));
    // A length in the world. Soft shadows read one texel further to each side and need a greater
    // distance from the surface.
    program.Set("shadowOffset", shadows.TexelSize() * (quality.softShadows ? 2.2f : 1.2f));
}

void WorldPass::DrawSolid(const DrawList& list) {
    std::vector<const DrawList::Batch*> batches;
    // Empty batches have no first copy for `TopOf` to read.
    for (const DrawList::Batch& batch : list.solid.all)
        if (!batch.instances.empty())
            batches.push_back(&batch);
    merged.Merge(batches);
    // Higher layers first, then higher tops, so that much of what lies beneath fails the depth
    // test. Sorting after the merge gives the merged batch its place too.
    std::ranges::stable_sort(batches, std::greater(), [](const DrawList::Batch* batch) {
        return std::pair(batch->style.layer, TopOf(*batch));
    });
    drawer.Draw(batches, [&](const auto& style, auto& call) { Prepare(style, call); });
}

void WorldPass::DrawContacts(const DrawList& list) {
    buffer->Write(list.contacts);
    contactProgram->Set("toClip", toClip);
    // Without vertices: the shader makes the four corners from their numbers. Depth is tested but
    // not written, so overlapping contacts all blend.
    graphics.Draw({.program = contactProgram.get(),
                   .instances = {buffer.get(), sizeof(Contact), contactAttributes},
                   .shape = Gpu::Shape::TriangleStrip,
                   .count = 4,
                   .instanceCount = int(list.contacts.size()),
                   .blend = Gpu::Blend::Alpha,
                   .depth = Gpu::Depth::Test,
                   .scissor = seen});
}

void WorldPass::DrawSeeThrough(DrawList& list) {
    // Within one order the farthest comes first, as blending needs: depth 9 before depth 3.
    std::ranges::stable_sort(list.seeThrough, {},
                             [](const auto& item) { return std::pair(item.order, -item.depth); });
    // A deque, because `inOrder` keeps pointers to its elements and `emplace_back` does not move
    // them.
    std::deque<DrawList::Batch> runs;
    std::vector<const DrawList::Batch*> inOrder;
    for (const DrawList::SeeThrough& item : list.seeThrough) {
        // Only neighbours of equal style share a call: styles A, A, B, A make three runs, which
        // keeps the sorted order.
        if (runs.empty() || runs.back().style != item.style)
            inOrder.push_back(&runs.emplace_back(item.style));
        runs.back().instances.push_back(item.instance);
    }
    drawer.Draw(inOrder, [&](const DrawList::Style& style, Gpu::DrawCall& call) {
        Prepare(style, call);
        call.blend = style.additive ? Gpu::Blend::Add : Gpu::Blend::Alpha;
        // A fading or cut-out model hides its own far parts; a flat picture or a glow hides nothing.
        if ((style.texture && style.cutoff == 0) || style.additive || style.unlit)
            call.depth = Gpu::Depth::Test;
    });
}

void WorldPass::DrawRibbons(const DrawList& list) {
    if (list.ribbons.empty())
        return;
    buffer->Write(list.ribbons);
    ribbonProgram->Set("toClip", toClip);
    graphics.Draw({.program = ribbonProgram.get(),
                   .vertices = {buffer.get(), sizeof(RibbonVertex), ribbonAttributes},
                   .count = int(list.ribbons.size()),
                   .blend = Gpu::Blend::Alpha,
                   .depth = Gpu::Depth::Test,
                   .scissor = seen});
}
