/*
 * Makes the picture for a name when it is first asked for and keeps it for later requests. A name
 * is looked up among the portraits, then the photographs, and what is left is taken for a drawing.
 * Every `Get` stamps the entry with the time; `Trim` and the arrival of a new photograph let go of
 * entries by that stamp.
 */
#include "engine/render/textures/Textures.h"

#include "engine/Display.h"
#include "engine/data/DataTable.h"
#include "engine/render/textures/Photograph.h"
#include "engine/render/textures/Portrait.h"
#include "platform/images/Svg.h"
#include "platform/time/Clock.h"

namespace {

constexpr int drawingSize = 256;
/// A display that has grown by this much would show that portraits and photographs were taken for a smaller
/// one.
constexpr float outgrown = 1.25f;
/// What a screen has only just hidden is likely to come back, and costly to make again.
constexpr double idleSeconds = 10;
/// Photographs are so large that each new one pushes out those that are out of sight.
constexpr double idleSecondsOfPhotographs = 1;

bool IsPhotograph(const std::string& name) {
    return name.starts_with("views/") && The<DataFolder>().Has(name + ".json");
}

const DataTable<std::map<std::string, Portrait>> portraits("portraits.json");
const DataKind photographs("views/",
                           [](const std::string& path) { The<DataFolder>().Read<Photograph>(path).Check(); });
const DataKind drawings("textures/", [](const std::string& path) {
    Svg::Rasterize(The<DataFolder>().ReadText(path), 8, 8);
});

std::string DrawingFile(const std::string& name) {
    // A drawing in "textures/" hides an icon of the same name. If neither exists this still
    // returns the icon's path, so callers have to find out whether there is such a file.
    const std::string own = "textures/" + name + ".svg";
    return The<DataFolder>().Has(own) ? own : "ui/icons/" + name + ".svg";
}

Texture MakeTexture(const std::string& name) {
    if (const auto portrait = portraits->find(name); portrait != portraits->end())
        return portrait->second.Take();
    if (IsPhotograph(name))
        return The<DataFolder>().Read<Photograph>(name + ".json").Take();
    Texture texture(Svg::Rasterize(The<DataFolder>().ReadText(DrawingFile(name)), drawingSize, drawingSize));
    texture.repeat = name.starts_with("tiles/");
    return texture;
}

} // namespace

bool Textures::Has(const std::string& name) const {
    return The<DataFolder>().Has(DrawingFile(name)) || portraits->contains(name) || IsPhotograph(name);
}

bool Textures::IsPortrait(const std::string& name) {
    return portraits->contains(name);
}

const Texture& Textures::Get(const std::string& name) {
    const double now = The<Clock>().Now(Clock::Kind::Unscaled);
    const float displayHeight = The<Display>().size.y;
    auto known = textures.find(name);
    if (known == textures.end()) {
        if (IsPhotograph(name))
            std::erase_if(textures, [&](const auto& named) {
                // Old photographs go before the new one is taken, so that their memory is free by
                // then. `known` stays usable, because erasing from a map leaves its end iterator
                // valid.
                return now - named.second.lastUsed > idleSecondsOfPhotographs && IsPhotograph(named.first);
            });
        // The height is noted so that a later call can tell whether the display has outgrown the
        // picture: one made at 1080 is made again above 1350, while a display that shrinks changes
        // nothing.
        known = textures.emplace(name, Entry{MakeTexture(name), displayHeight}).first;
    } else if (displayHeight > known->second.displayHeight * outgrown) {
        known->second = {MakeTexture(name), displayHeight};
    }
    // A picture found in the map is stamped as well, or `Trim` would drop it while it is still
    // being shown.
    known->second.lastUsed = now;
    return known->second.texture;
}

void Textures::Trim() {
    const double longAgo = The<Clock>().Now(Clock::Kind::Unscaled) - idleSeconds;
    std::erase_if(textures, [&](const auto& named) { return named.second.lastUsed < longAgo; });
}
