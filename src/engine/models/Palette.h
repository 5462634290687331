#pragma once

#include "engine/models/Dyes.h"

#include <optional>
#include <string>

/// The named colours that models are painted with (data/models/palette.json).
namespace Palette {

/// A colour by its name, or written out as "#RRGGBB".
std::optional<Color> Find(const std::string& name);
/// The dye that a name stands for, if every copy of a model may choose it.
std::optional<Dyes::Slot> SlotOf(const std::string& name);

} // namespace Palette

/// The colours by which a model shows whose it is.
struct SideColors {
    /// The colours of the palette's side with that main colour; for any other colour, shades of it.
    static SideColors Around(Color main);

    Color main, dark, light;
    Color contact; ///< Of the contact shadow.
};

Dyes DyesOf(const SideColors& side, std::optional<Color> accent = {}, std::optional<Color> hair = {});

/// The sides of the palette, such as "blue", "red" and "neutral".
struct PaletteSides {
    static constexpr const char* entryKind = "side";

    bool Has(const std::string& name) const;
    /// No name is "neutral". Throws `ModelError` for an unknown one.
    const SideColors& Get(const std::string& name) const;
};
