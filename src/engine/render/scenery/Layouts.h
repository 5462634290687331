#pragma once

#include "engine/render/scenery/SceneryLayout.h"

/// A layout merged into a few meshes.
struct BakedLayout {
    explicit BakedLayout(const SceneryLayout& layout);

    Mesh things; ///< All that cast a shadow.
    Mesh ground; ///< With the flat things on it, which cast none.
    std::vector<ContactShadow> contacts;
};

/// The files of data/layouts, each baked when it is first shown and kept while somebody holds it.
class Layouts {
public:
    static constexpr const char* entryKind = "layout";

    bool Has(const std::string& name) const;
    /// Throws `DataError`, and so does `Get`.
    SceneryLayout Read(const std::string& name) const;
    std::shared_ptr<const BakedLayout> Get(const std::string& name);

private:
    std::map<std::string, std::weak_ptr<const BakedLayout>> baked;
};
