/*
 * Places walls in an opponent's base, drawing a free place at random for each. Beginners' bases
 * are only added to and rearranged, while the other way removes all walls and builds a mix of two
 * neighbouring kinds from the experience. Both add through `AddWall`, which never displaces a
 * structure and leaves out walls that find no place.
 */
#include "player/local/OpponentWalls.h"

#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "player/WallKind.h"

namespace OpponentWalls {
namespace {

/// Walls stand on the places from 1 to this.
constexpr int wallPlaces = 4;

bool IsWall(const BazaInfo::Structure& structure) {
    return WallKind::Find(structure.id) != nullptr;
}

std::optional<int> DrawFreePlace(const Structures& structures) {
    std::vector<int> free;
    // Any structure takes up its place, even one with an empty id.
    for (int place = 1; place <= wallPlaces; ++place)
        if (!FindBy(structures, &BazaInfo::Structure::place, place))
            free.push_back(place);
    return free.empty() ? std::nullopt : std::optional(The<Random>().Pick(free));
}

void AddWall(Structures& structures, const std::string& id, int count) {
    for (int i = 0; i < count; ++i)
        if (const auto place = DrawFreePlace(structures))
            structures.push_back({id, *place});
}

/// How many walls are of the present kind already.
int WallsTurned(int experience, int from, int to) {
    const float progress =
        from == to ? 0 : static_cast<float>(experience - from) / static_cast<float>(to - from);
    // Rounding up turns the first wall just past the threshold. Between 1000 and 2000, experience
    // 1000 gives 0, 1001 gives 1, 1250 still 1 and 1251 gives 2.
    return std::clamp(Math::CeilToInt(progress * wallPlaces), 0, wallPlaces);
}

} // namespace

void ModifyStructureListBegin(Structures& structures, const std::string& maxWallKind) {
    const auto* first = FindIf(structures, IsWall);
    if (!first)
        return AddWall(structures, maxWallKind, 1);

    // The id is copied because `AddWall` takes a reference, and adding an element may move the one
    // it refers to.
    if (std::ranges::count_if(structures, IsWall) < wallPlaces)
        AddWall(structures, std::string(first->id), 1);
    // The wall is looked up again because the addition may have invalidated `first`.
    if (const auto place = DrawFreePlace(structures))
        FindIf(structures, IsWall)->place = *place;
}

void ModifyStructureList(Structures& structures, int experience) {
    const auto& all = WallKind::All();
    size_t reached = 0;
    // Relies on the kinds being sorted by rising `fromExperience`, since it stops at the first one
    // not reached.
    while (reached + 1 < all.size() && all[reached + 1].fromExperience <= experience)
        ++reached;
    const auto& low = all[reached == 0 ? 0 : reached - 1];
    const auto& current = all[reached];
    // At the last kind `next` equals `current`, so `WallsTurned` returns 0 and all walls are of
    // the kind `low`.
    const auto& next = all[std::min(reached + 1, all.size() - 1)];

    const int turned = WallsTurned(experience, current.fromExperience, next.fromExperience);
    // Clearing the old walls first frees their places for the new ones.
    std::erase_if(structures, IsWall);
    AddWall(structures, low.id, wallPlaces - turned);
    AddWall(structures, current.id, turned);
}

} // namespace OpponentWalls
