#pragma once

#include "engine/fields/NameIn.h"
#include "engine/render/textures/Texture.h"

#include <map>

/// The textures that have a name: the drawings of data/textures, the icons of the user interface, the
/// portraits of data/portraits.json and the photographs of data/views ("views/battle"). Each is made when it
/// is first shown; those below "tiles/" repeat.
class Textures {
public:
    static constexpr const char* entryKind = "texture";

    bool Has(const std::string& name) const;
    /// Unlike `Has` this looks for no file, so the name may come from outside.
    static bool IsPortrait(const std::string& name);
    /// Throws `DataError` for an unknown name. It is good for this frame: keep the name, not the texture.
    const Texture& Get(const std::string& name);

    /// Lets go of those that have not been shown for a while.
    void Trim();
    size_t LoadedCount() const { return textures.size(); }

private:
    struct Entry {
        Texture texture;
        float displayHeight = 0; ///< The height of the display that it was made for.
        double lastUsed = 0;
    };

    std::map<std::string, Entry> textures;
};

using TextureName = NameIn<Textures>;
