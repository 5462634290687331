/*
 * Submits a model or a mesh made by code, with its dyes, flash, shadow and contact shadow. Submit
 * reads the fields afresh each time, while ShownModel and ShownSide repeat their lookups only when
 * the names or colours behind them have changed. Since ShownModel gives null whenever there is a
 * mesh, callers can test either one first.
 */
#include "engine/render/drawables/MeshRenderer.h"

#include "engine/render/DrawList.h"
#include "engine/scene/Node.h"

namespace {

/// Things come to rest all in the same frame, one in so many, because each time the still shadows are
/// redrawn.
constexpr int64_t framesToRest = 128;

} // namespace

REGISTER_COMPONENT(MeshRenderer);

void MeshRenderer::Fields(FieldVisitor& v) {
    v.All("model, side, accent, hair, castsShadow", model, side, accent, hair, castsShadow);
    material.Fields(v);
}

const Model* MeshRenderer::ShownModel() {
    if (known.modelName != model) {
        known.modelName = model;
        known.model = nullptr; // so that a wrong name is reported once
        known.model = model.empty() ? nullptr : &The<Models>().Get(model);
    }
    return mesh ? nullptr : known.model;
}

const SideColors& MeshRenderer::ShownSide() {
    if (!known.side || known.sideName != side || known.sideColor != sideColor) {
        known.sideName = side;
        known.sideColor = sideColor;
        // The new name is already noted and default colours are in place, so if the lookup throws,
        // later calls return the defaults instead of throwing again.
        known.side.emplace();
        known.side = sideColor ? SideColors::Around(*sideColor) : The<PaletteSides>().Get(side);
    }
    return *known.side;
}

// Each call also records the placement, and a change starts the wait anew. The first call counts
// as a move, because the stored matrix starts as all zeros.
bool MeshRenderer::HasRested(const Mat4& placement) {
    const int64_t frame = The<Clock>().Frame();
    if (std::exchange(lastPlacement, placement) != placement)
        movedInFrame = frame;
    // Counts whole blocks of frames: after a move in frame 200, in block 1, it has rested from
    // frame 384, where block 3 begins. The wait is thus 129 to 256 frames.
    return frame / framesToRest - movedInFrame / framesToRest > 1;
}

void MeshRenderer::Submit(DrawList& list) {
    const Mat4& placement = GetNode().LocalToWorld();
    const SideColors& colors = ShownSide();
    const Tones tones{.dyes = DyesOf(colors, accent, hair),
                      .flash = Pack(flashColor.WithAlpha(flashColor.a * FlashLeft()))};
    const Model* shown = ShownModel();
    if (mesh)
        list.Add(*mesh, placement, tones, &material);
    else if (shown)
        list.Add(*shown, placement, tones, &material);

    // A thing faded to half or less casts no shadow, though its contact shadow fades along with
    // its alpha.
    if (castsShadow && !material.unlit && material.color.a > .5f)
        SubmitShadow(list, shown, placement);
    if (shown && shown->contact != Vec2(0))
        list.AddContact(shown->ContactAt(placement, colors.contact.WithAlpha(material.color.a)));
}

// Figures and meshes of code never count as still: each of their stirs would have all still shadows redrawn.
void MeshRenderer::SubmitShadow(DrawList& list, const Model* shown, const Mat4& placement) {
    if (mesh)
        list.AddShadow(*mesh, placement, false);
    else if (shown && shown->standIn)
        list.AddShadow(list.standIns ? *shown->standIn : shown->mesh, placement, false);
    else if (shown && shown->castsShadow)
        list.AddShadow(shown->mesh, placement, HasRested(placement));
}

void MeshRenderer::Flash(float seconds, Color color) {
    flashColor = color;
    // FlashLeft divides by this, so it must not be zero; a flash of 0 seconds still ends at once.
    flashSeconds = std::max(seconds, .001f);
    flashEnd = The<Clock>().Now(Clock::Kind::Game) + seconds;
}

float MeshRenderer::FlashLeft() const {
    // Falls evenly: .02 seconds into a flash of .08, .06 / .08 = .75 is left.
    return Math::Clamp01(float(flashEnd - The<Clock>().Now(Clock::Kind::Game)) / flashSeconds);
}

Bounds MeshRenderer::WorldBounds() {
    const Model* shown = ShownModel();
    return (shown  ? shown->mesh.bounds
            : mesh ? mesh->bounds
                   : Bounds())
        .Transformed(GetNode().LocalToWorld());
}

// The renderer's own dyes are laid over the model's; with neither model nor mesh, nothing is
// added.
void MeshRenderer::AppendTo(Mesh& other, const Mat4& placement) {
    const Model* shown = ShownModel();
    const Dyes dyes = DyesOf(ShownSide(), accent, hair).Over(shown ? shown->dyes : Dyes());
    if (shown || mesh)
        other.Append(shown ? shown->mesh : *mesh, placement, &dyes);
}
