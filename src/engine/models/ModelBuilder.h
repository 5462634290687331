#pragma once

#include "engine/core/Random.h"
#include "engine/models/Models.h"
#include "engine/models/Solid.h"

/// Places and paints the solids of one recipe.
class ModelBuilder {
public:
    /// The length that a recipe calls 1.
    static constexpr float unit = 0.01f;

    ModelBuilder(Models& models, const std::string& name, const ModelRecipe& recipe, bool coarse);

    /// Notes in `dyes` the palette's colour of each dye that the recipe uses.
    Mesh Build(Dyes& dyes);

private:
    void AddModel(const ModelPart& part, Dyes& dyes);
    void AddSolid(const ModelPart& part, Dyes& dyes);
    Mesh Shape(const Solid& solid, bool smooth, std::vector<float>& shades);
    std::vector<Mat4> Placements(const ModelPart& part);
    void Paint(Vertex& vertex, Color color, std::optional<Dyes::Slot> slot, float shade) const;
    void ProjectUv();

    Models& models;
    const ModelRecipe& recipe;
    bool coarse;
    Random chance;
    Mesh mesh;
};
