/*
 * Reads the wall records of `kinds/walls/` and requires their texts and a positive health. For an
 * unknown id `Find` gives null, while `Named` throws.
 */
#include "player/WallKind.h"

namespace WallKind {
namespace {

const DataRecords<WallRecord> walls("kinds/walls/", [](const WallRecord& wall) {
    RequireTexts(
        {{"name", wall.name}, {"portrait", wall.portrait}, {"look", wall.look}, {"fall", wall.fall}});
    RequireData(wall.health > 0, "a \"health\" above 0");
});

// The callback ignores its argument and goes through `All`, so it covers the records of the whole
// folder.
const DataKind wallFiles("kinds/walls/", [](const std::string&) { All(); });

} // namespace

const std::vector<WallRecord>& All() {
    return *walls;
}

const WallRecord* Find(std::string_view id) {
    return walls.Find(id);
}

const WallRecord& Named(std::string_view id) {
    if (const auto* wall = Find(id))
        return *wall;
    throw std::out_of_range("There is no wall named " + std::string(id));
}

} // namespace WallKind
