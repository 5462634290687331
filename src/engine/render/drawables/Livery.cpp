/*
 * Passes one set of colours to the mesh renderers on and below the node. Awake settles the accent
 * and hair and hands them on with the side; the other calls write to the meshes present at that
 * moment.
 */
#include "engine/render/drawables/Livery.h"

#include "engine/core/Random.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/scene/Node.h"

namespace {

/// Looks do not draw from the generator of the rules.
struct LiveryChance : Random {};

} // namespace

COMPONENT(Livery, side, accent, hair, accentChoices, hairChoices)

void Livery::Awake() {
    // The pick is stored in the field, so all the meshes get the same colour.
    if (!accent && !accentChoices.empty())
        accent = The<LiveryChance>().Pick(accentChoices);
    if (!hair && !hairChoices.empty())
        hair = The<LiveryChance>().Pick(hairChoices);
    ForEachMesh([this](MeshRenderer& mesh) {
        mesh.side = side.empty() ? mesh.side : side;
        mesh.accent = accent ? accent : mesh.accent;
        mesh.hair = hair ? hair : mesh.hair;
    });
}

void Livery::SetSide(const std::string& name) {
    The<PaletteSides>().Get(name);
    // Liveries further down take the name too, or one that awakes later would put its old side
    // back on its meshes. This livery is among them, and the loop below reads its new side.
    for (const auto& livery : GetNode().GetAllInChildren<Livery>(Among::All))
        livery->side = name;
    ForEachMesh([this](MeshRenderer& mesh) {
        mesh.side = side;
        // A leftover side colour would go before the new side and hide it.
        mesh.sideColor.reset();
    });
}

void Livery::SetSideColor(Color color) {
    ForEachMesh([&](MeshRenderer& mesh) { mesh.sideColor = color; });
}

void Livery::SetTint(Color color) {
    ForEachMesh([&](MeshRenderer& mesh) { mesh.material.color = color; });
}

void Livery::Flash(float seconds, Color color) {
    ForEachMesh([&](MeshRenderer& mesh) { mesh.Flash(seconds, color); });
}

void Livery::ForEachMesh(const std::function<void(MeshRenderer&)>& change) const {
    for (const auto& mesh : GetNode().GetAllInChildren<MeshRenderer>(Among::All))
        change(*mesh);
}
