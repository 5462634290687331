#pragma once

#include "engine/text/Fonts.h"

#include <map>
#include <optional>
#include <string>

/// Everything that an `Image` can show, by name: the drawings of `data/ui/icons`, the signs of
/// `data/ui/symbols.json` and the pictures that are rendered from models.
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

private:
    std::map<std::string, std::optional<Drawing>> drawings;
};
