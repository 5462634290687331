/*
 * Makes textures by name, from a portrait or an SVG drawing, and keeps each for later calls. Get
 * asks MakeTexture only for a name it does not hold yet.
 */
#include "engine/render/Textures.h"

#include "engine/data/DataTable.h"
#include "engine/render/Portrait.h"
#include "platform/images/Svg.h"

namespace {

constexpr int drawingSize = 256;

const DataTable<std::map<std::string, Portrait>> portraits("portraits.json");
const DataKind drawings("textures/", [](const std::string& path) {
    Svg::Rasterize(The<DataFolder>().ReadText(path), 8, 8);
});

// The icon path is returned without a check that it exists, which is why Has asks the folder
// again.
std::string DrawingFile(const std::string& name) {
    const std::string own = "textures/" + name + ".svg";
    return The<DataFolder>().Has(own) ? own : "ui/icons/" + name + ".svg";
}

Texture MakeTexture(const std::string& name) {
    // A portrait goes before a drawing of the same name.
    if (const auto portrait = portraits->find(name); portrait != portraits->end())
        return portrait->second.Take();
    Texture texture(Svg::Rasterize(The<DataFolder>().ReadText(DrawingFile(name)), drawingSize, drawingSize));
    texture.repeat = name.starts_with("tiles/");
    return texture;
}

} // namespace

bool Textures::Has(const std::string& name) const {
    return The<DataFolder>().Has(DrawingFile(name)) || portraits->contains(name);
}

const Texture& Textures::Get(const std::string& name) {
    const auto known = textures.find(name);
    // Entries of a std::map stay where they are, so references handed out earlier outlast later
    // insertions.
    return known != textures.end() ? known->second : textures.emplace(name, MakeTexture(name)).first->second;
}
