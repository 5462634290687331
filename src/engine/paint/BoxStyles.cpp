/*
 * Reads the table of styles in the constructor and then answers looks by name. A style starts from
 * the base colours or from a copy of the one it is like, and its own fields go over that.
 */
#include "engine/paint/BoxStyles.h"

#include "engine/data/ColorNames.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"

namespace {

constexpr const char* file = "ui/styles.json";

// Checking this file builds the table, whose constructor refuses faults.
const DataKind styleFiles(file, [](const std::string&) { The<BoxStyles>(); });

struct Style : BlockLook {
    std::string like;

    FIELDS(like, top, bottom, outlineColor, lipColor, edgeColor, shadowColor, radius, outline, lip, edge,
           drop)
};

} // namespace

BoxStyles::BoxStyles() {
    const Json table = The<DataFolder>().ReadJson(file);
    const BlockLook base{.outlineColor = Colors::outline, .shadowColor = Colors::shadow};
    FieldReader reader{Dialect::Data, file};
    for (const std::string& name : table.Keys()) {
        Style style{base};
        if (const Json* like = table[name].Find("like")) {
            // Has knows only the styles already stored, so a style cannot be like itself or a
            // later one.
            if (!Has(like->AsText()))
                reader.Fault(*like, "no style " + like->Write() + " stands above this one");
            style = {Get(like->AsText())};
        }
        ReadField(name, &style, fieldTypeOf<Style>, table[name], reader);
        styles[name] = style;
    }
    RefuseFaults(reader);
}

const BlockLook& BoxStyles::Get(const std::string& name) const {
    static constexpr BlockLook plain;
    const auto found = styles.find(name);
    return found == styles.end() ? plain : found->second;
}
