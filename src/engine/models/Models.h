#pragma once

#include "engine/fields/NameIn.h"
#include "engine/models/Mesh.h"

#include <map>

/// One entry of a file in data/models; the README there describes it.
struct ModelRecipe {
    enum class Finish { Plain, Soft, Glowing };

    std::vector<std::string> parts;
    float foot = 42;
    float sway = 0;
    Finish finish = Finish::Plain;
    Vec2 contact{0};
    bool hovers = false;
    std::string shadow;
    bool crowd = false;
    FIELDS(parts, foot, sway, finish, contact, hovers, shadow, crowd)
};

/// The soft disc of shade under a thing.
struct ContactShadow {
    Mat4 placement;
    Vec2 radii;
    Color color;
};

/// A recipe made into triangles, in the game's own units and axes.
struct Model {
    Mesh mesh;
    std::optional<Mesh> coarse; ///< What a crowd may be drawn with.
    bool castsShadow = true;
    const Mesh* standIn = nullptr; ///< What casts the shadow where the mesh itself is too dear for that.
    Dyes dyes;                     ///< For the dyes that a copy does not choose.
    Vec2 contact{0};               ///< The radii of its contact shadow along x and z.
    bool hovers = false;

    /// The contact shadow of one copy: at its foot, or fainter on the ground below it.
    ContactShadow ContactAt(Mat4 placement, Color color) const;
};

/// All models of data/models, each built when it is first asked for.
class Models {
public:
    static constexpr const char* entryKind = "model";

    Models();

    bool Has(const std::string& name) const { return recipes.contains(name); }
    /// Throws `ModelError` for an unknown name and for a faulty recipe.
    const Model& Get(const std::string& name);
    void BuildAll();
    /// The models that `file` defines; without a file, all.
    std::vector<std::string> Names(const std::string& file = "") const;

private:
    struct Entry {
        std::string file;
        ModelRecipe recipe;
        std::unique_ptr<Model> model;
        bool building = false;
    };

    std::unique_ptr<Model> Build(const std::string& name, const ModelRecipe& recipe);

    std::map<std::string, Entry> recipes;
};

using ModelName = NameIn<Models>;
