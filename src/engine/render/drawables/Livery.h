#pragma once

#include "engine/fields/NameIn.h"
#include "engine/models/Palette.h"
#include "engine/scene/Component.h"

class MeshRenderer;

/// Colours all the meshes on and below its node as one thing: a figure, a building, a squad. What it leaves
/// empty, the meshes keep. Any node can be dressed through `node->GetOrAdd<Livery>()`.
class Livery : public Component {
public:
    NameIn<PaletteSides> side;
    std::optional<Color> accent, hair;
    /// Where there is no `accent` or `hair`, each copy takes one of these.
    std::vector<Color> accentChoices, hairChoices;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    /// By its name in the palette: "blue", "red", "neutral".
    void SetSide(const std::string& name);
    void SetSideColor(Color color);
    /// An alpha below 1 fades.
    void SetTint(Color color);
    void Flash(float seconds = .08f, Color color = {});

private:
    void ForEachMesh(const std::function<void(MeshRenderer&)>& change) const;
};
