#pragma once

#include "engine/render/scenery/SceneryLayout.h"

/// A layout merged into a few meshes.
struct BakedLayout {
    struct Contact {
        Mat4 placement;
        Vec2 radii;
        Color color;
    };

    explicit BakedLayout(const SceneryLayout& layout);

    Mesh things, ground;
    Mesh shadows; ///< Only the things that cast one.
    std::vector<Contact> contacts;
};

/// The files of data/layouts, each baked when it is first shown.
class Layouts {
public:
    static constexpr const char* entryKind = "layout";

    bool Has(const std::string& name) const;
    /// Throws `DataError`.
    const BakedLayout& Get(const std::string& name);

private:
    std::map<std::string, BakedLayout> baked;
};
