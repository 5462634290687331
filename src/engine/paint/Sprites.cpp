/*
 * Resolves a sprite name against three sources: SVG drawings, symbols that become glyphs, and
 * textures. Drawings are read when first asked for and then kept, and so is the answer that there
 * is none. The data folder is therefore asked only once about a name, and the pointers handed out
 * stay valid.
 */
#include "engine/paint/Sprites.h"

#include "engine/animation/Stepped.h"
#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"
#include "engine/render/textures/Textures.h"
#include "platform/Utf8.h"
#include "platform/images/Svg.h"

namespace {

const DataTable<std::map<std::string, std::string>> symbols("ui/symbols.json");

float NumberAfter(const std::string& svg, std::string_view opening) {
    const size_t found = svg.find(opening), from = found + opening.size();
    const auto number =
        found == svg.npos ? std::nullopt : Strings::ParseDouble(svg.substr(from, svg.find('"', from) - from));
    // An empty optional is not greater than 0 either, so a missing or unreadable number ends here
    // as well as a zero or negative one.
    if (!(number > 0))
        throw DataError("expected an SVG drawing with a width and a height");
    return float(*number);
}

Sprites::Drawing ReadDrawing(const std::string& path) {
    const std::string svg = The<DataFolder>().ReadText(path);
    // The space before each name keeps an attribute such as stroke-width from being taken for the
    // width.
    return {svg, {NumberAfter(svg, " width=\""), NumberAfter(svg, " height=\"")}};
}

// The tiny picture is thrown away; reading a drawing without a proper width and height throws.
const DataKind kind("ui/icons/",
                    [](const std::string& path) { Svg::Rasterize(ReadDrawing(path).svg, 8, 8); });

} // namespace

bool Sprites::Has(const std::string& name) {
    return FindDrawing(name) || symbols->contains(name) || The<Textures>().Has(name);
}

const Sprites::Drawing* Sprites::FindDrawing(const std::string& name) {
    // A new entry starts empty and stays so if there is no file. Adding to a std::map does not
    // move its other entries, which keeps earlier pointers good.
    const auto [entry, isNew] = drawings.try_emplace(name);
    if (isNew)
        if (const auto path = "ui/icons/" + name + ".svg"; The<DataFolder>().Has(path))
            entry->second = ReadDrawing(path);
    return entry->second ? &*entry->second : nullptr;
}

std::optional<GlyphId> Sprites::FindSymbol(const std::string& name) const {
    const auto found = symbols->find(name);
    if (found == symbols->end())
        return std::nullopt;
    // Only the first character of the symbol's text counts.
    return Fonts::GlyphOf(Utf8::Decode(found->second)[0]).id;
}

const Texture* Sprites::FindTexture(const std::string& name) const {
    return name.empty() ? nullptr : &The<Textures>().Get(name);
}

// A texture is loaded only if neither a drawing nor a symbol has the name, and not at all in a run
// that draws nothing.
void Sprites::Prepare(const std::string& name) {
    if (AnythingIsDrawn() && !FindDrawing(name) && !FindSymbol(name))
        FindTexture(name);
}
