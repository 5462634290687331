#pragma once

#include "engine/fields/NameIn.h"
#include "engine/render/Texture.h"

#include <map>

/// The textures that have a name: the drawings of data/textures, the icons of the user interface, the
/// portraits of data/portraits.json and the photographs of data/views ("views/battle"). Each is made when it
/// is first shown; those below "tiles/" repeat.
class Textures {
public:
    static constexpr const char* entryKind = "texture";

    bool Has(const std::string& name) const;
    /// Throws `DataError` for an unknown name.
    const Texture& Get(const std::string& name);

private:
    std::map<std::string, Texture> textures;
};

using TextureName = NameIn<Textures>;
