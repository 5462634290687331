#pragma once

#include "engine/models/Models.h"
#include "engine/render/Viewpoint.h"

#include <unordered_map>

struct Material;
class Texture;

/// What sets one copy of a mesh apart from the others, besides its place.
struct Tones {
    Dyes dyes;
    PackedColor tint{255};               ///< An alpha below 255 fades.
    PackedColor flash{255, 255, 255, 0}; ///< Covers everything by its alpha.
};

/// A place along a line or trail.
struct RibbonPoint {
    Vec3 position{0};
    float width = 0;
    Color color;
};

/// All that one picture of the world shows, sorted into as few draws as can be. What it is given must last
/// until the picture is drawn; what the viewpoint does not see it drops.
class DrawList {
public:
    /// Solid meshes are drawn from the top layer down, so that what they hide is never painted.
    enum class Layer { Ground, Scenery, Things };

    struct Instance {
        static Instance At(const Mat4& placement, const Tones& tones = {});

        std::array<Vec4, 3> rows;
        Tones tones;
    };
    /// What copies must share to be drawn in one go.
    struct Style {
        const Mesh* mesh = nullptr;
        const Texture* texture = nullptr;
        Vec4 uv{1, 1, 0, 0};
        float cutoff = 0;
        bool unlit = false, additive = false, twoSided = false;
        Layer layer = Layer::Things;

        bool operator==(const Style&) const = default;
    };
    struct Batch {
        Style style;
        std::vector<Instance> instances;
    };
    /// Batches that keep their memory from picture to picture.
    class Batches {
    public:
        void Add(const Style& style, const Instance& instance);
        void Clear();

        std::vector<Batch> all;

    private:
        std::unordered_multimap<const Mesh*, size_t> byMesh;
    };
    struct SeeThrough {
        Style style;
        Instance instance;
        int order = 0;
        float depth = 0;
    };
    struct Contact {
        Vec3 center;
        Vec4 axes; ///< x and z of the two radii.
        PackedColor color;
    };
    struct RibbonVertex {
        Vec3 position;
        PackedColor color;
    };

    bool IsEmpty() const;
    void Begin(const Viewpoint& viewpoint);
    const Viewpoint& View() const { return view.value(); }

    /// One copy of a model, without any shadow: all that a particle needs.
    void Add(const Model& model, const Mat4& placement, Tones tones = {}, const Material* material = nullptr);
    void Add(const Mesh& mesh, const Mat4& placement, Tones tones, const Material* material,
             Layer layer = Layer::Things);
    void Add(Style style, const Mat4& placement, const Tones& tones, int order = 0);
    /// The shadows of all that is `still` are drawn anew only when one of them changes.
    void AddShadow(const Mesh& mesh, const Mat4& placement, bool still);
    void AddContact(const ContactShadow& shadow);
    /// A band through the points that turns its face to the viewer.
    void AddRibbon(std::span<const RibbonPoint> points);

    /// Of contact shadows over their things' feet: just above the roads, which lie just above the ground.
    static constexpr float usualContactHeight = .03f;
    float contactHeight = usualContactHeight;
    /// Whether the stand-ins of models cast their shadows.
    bool standIns = false;
    /// Whether models are drawn with their coarse meshes.
    bool coarse = false;
    /// How many of the models added have one.
    int crowd = 0;

    Batches solid, movingShadows, stillShadows;
    uint64_t stillShadowsPrint = 0; ///< Changes whenever `stillShadows` does.
    std::vector<SeeThrough> seeThrough;
    std::vector<Contact> contacts;
    std::vector<RibbonVertex> ribbons;

private:
    bool Sees(const Mesh& mesh, const Mat4& placement, float margin) const;

    std::optional<Viewpoint> view;
};
