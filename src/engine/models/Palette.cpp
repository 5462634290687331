/*
 * Looks up colours, dyes and sides in data/models/palette.json, and packs the colours of a side
 * into the dyes that a copy of a model is drawn with. A side can also be worked out from a main
 * colour alone.
 */
#include "engine/models/Palette.h"

#include "engine/data/DataTable.h"
#include "engine/models/ModelPart.h"

namespace {

struct SideEntry : SideColors {
    FIELDS(main, dark, light, contact)
};

struct PaletteFile {
    std::map<std::string, Color> colors;
    std::map<std::string, Dyes::Slot> dyes;
    std::map<std::string, SideEntry> sides;
    FIELDS(colors, dyes, sides)
};

const DataTable<PaletteFile> palette("models/palette.json");

} // namespace

std::optional<Color> Palette::Find(const std::string& name) {
    const auto found = palette->colors.find(name);
    // A name in the palette wins; `Color::Parse` gets to see just the names that are not there.
    return found != palette->colors.end() ? found->second : Color::Parse(name);
}

std::optional<Dyes::Slot> Palette::SlotOf(const std::string& name) {
    const auto found = palette->dyes.find(name);
    return found != palette->dyes.end() ? std::optional(found->second) : std::nullopt;
}

SideColors SideColors::Around(Color main) {
    // Compared as packed colours, so that differences too small to survive packing do not count.
    for (const auto& [name, side] : palette->sides)
        if (Pack(side.main) == Pack(main))
            return side;
    const Color black{0, 0, 0}, white;
    // A main colour with a channel of .8 gets .6 there in its dark shade and .28 in its contact
    // shadow.
    return {main, Color::Lerp(main, black, .25f), Color::Lerp(main, white, .35f),
            Color::Lerp(main, black, .65f)};
}

Dyes DyesOf(const SideColors& side, std::optional<Color> accent, std::optional<Color> hair) {
    const auto chosen = [](std::optional<Color> color) {
        // Zero stands for a dye that was not chosen. The full alpha keeps a chosen colour apart
        // from it, even black.
        return color ? Pack(color->WithAlpha(1)) : PackedColor(0);
    };
    return {{chosen(side.main), chosen(side.dark), chosen(side.light), chosen(accent), chosen(hair)}};
}

bool PaletteSides::Has(const std::string& name) const {
    return palette->sides.contains(name);
}

const SideColors& PaletteSides::Get(const std::string& name) const {
    const auto found = palette->sides.find(name.empty() ? "neutral" : name);
    if (found == palette->sides.end())
        throw ModelError("there is no side \"" + name + "\"");
    return found->second;
}
