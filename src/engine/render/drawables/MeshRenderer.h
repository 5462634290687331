#pragma once

#include "engine/models/Models.h"
#include "engine/models/Palette.h"
#include "engine/render/Drawable.h"
#include "engine/render/Material.h"

/// Shows a model, or a mesh that code made, at its node, with its shadows. All fields may be changed at any
/// time. To colour, flash or fade a whole figure, use its `Livery`.
class MeshRenderer : public Drawable {
public:
    ModelName model;
    NameIn<PaletteSides> side;
    std::optional<Color> accent, hair;
    bool castsShadow = true;
    Material material; ///< Data files write its fields as the renderer's own.

    std::shared_ptr<Mesh> mesh;     ///< Goes before `model`.
    std::optional<Color> sideColor; ///< Goes before `side`.

    void Fields(FieldVisitor& v) override;
    void Submit(DrawList& list) override;

    /// Covers it with the colour, which fades over that much game time.
    void Flash(float seconds = .08f, Color color = {});
    /// How much of the last flash still shows, 1…0.
    float FlashLeft() const;
    Bounds WorldBounds();
    /// Adds what it shows to another mesh, in the dyes that it has now.
    void AppendTo(Mesh& other, const Mat4& placement);

private:
    const Model* ShownModel();
    const SideColors& ShownSide();
    void SubmitShadow(DrawList& list, const Model* shown, const Mat4& placement);
    bool HasRested(const Mat4& placement);

    struct {
        std::string modelName, sideName;
        const Model* model = nullptr;
        std::optional<SideColors> side;
        std::optional<Color> sideColor;
    } known;
    Color flashColor;
    double flashEnd = 0;
    float flashSeconds = 1;
    Mat4 lastPlacement{0};
    int64_t movedInFrame = 0;
};
