#pragma once

#include "engine/fields/NameIn.h"
#include "engine/text/Fonts.h"

#include <map>
#include <optional>
#include <string>

class Texture;

/// Everything that an `Image` can show, by name: the drawings of `data/ui/icons`, the signs of
/// `data/ui/symbols.json` and the named textures, the portraits of troops and goods among them.
class Sprites {
public:
    static constexpr const char* entryKind = "sprite";

    struct Drawing {
        std::string svg;
        Vec2 size{0};
    };

    bool Has(const std::string& name);
    /// Null for a sprite of another kind. It stays where it is for as long as the engine runs.
    const Drawing* FindDrawing(const std::string& name);
    std::optional<GlyphId> FindSymbol(const std::string& name) const;
    const Texture* FindTexture(const std::string& name) const;
    /// Makes a portrait or another texture now, so that its first showing costs no time.
    void Prepare(const std::string& name);

private:
    std::map<std::string, std::optional<Drawing>> drawings;
};

using SpriteName = NameIn<Sprites>;
