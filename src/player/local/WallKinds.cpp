/*
 * Reads the kinds of walls from their data files, finds them by id and rewrites the walls in an
 * opponent's list of structures. Both rewriting functions change the caller's list in place and
 * add walls through one helper, which draws a free place at random. The choice by experience
 * relies on the kinds being sorted by rising threshold.
 */
#include "player/local/WallKinds.h"

#include "engine/core/Random.h"
#include "engine/core/Strings.h"

namespace WallKinds {
namespace {

/// Walls stand on the places from 1 to this.
constexpr int wallPlaces = 4;

const DataRecords<WallRecord> kinds("kinds/walls/", [](const WallRecord& wall) {
    RequireTexts(
        {{"name", wall.name}, {"portrait", wall.portrait}, {"look", wall.look}, {"fall", wall.fall}});
    RequireData(wall.health > 0, "a \"health\" above 0");
});

const DataKind wallFiles("kinds/walls/", [](const std::string&) { All(); });

// Matches the text anywhere in the id, so a structure that merely contains it is moved or erased
// like a wall.
bool IsWall(const BazaInfo::Structure& structure) {
    return Strings::Contains(structure.id, "wall");
}

// A place held by a structure of another kind is taken too. With 1 and 3 occupied the draw is
// between 2 and 4; with none free the result is empty.
std::optional<int> DrawFreePlace(const Structures& structures) {
    std::vector<int> free;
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
    // For the last kind both thresholds are the same, and the division would be by zero.
    const float progress =
        from == to ? 0 : static_cast<float>(experience - from) / static_cast<float>(to - from);
    return std::clamp(Math::CeilToInt(progress * wallPlaces), 0, wallPlaces);
}

} // namespace

const std::vector<WallRecord>& All() {
    return *kinds;
}

const WallRecord* Find(std::string_view id) {
    return FindBy(All(), &WallRecord::id, id);
}

const WallRecord& Named(std::string_view id) {
    if (const auto* kind = Find(id))
        return *kind;
    throw std::out_of_range("There is no wall named " + std::string(id));
}

void ModifyStructureListBegin(Structures& structures, const std::string& maxWallKind) {
    const auto* first = FindIf(structures, IsWall);
    if (!first)
        return AddWall(structures, maxWallKind, 1);

    // The id is copied because adding a wall grows the list that `first` points into.
    if (std::ranges::count_if(structures, IsWall) < wallPlaces)
        AddWall(structures, std::string(first->id), 1);
    // The wall is searched for again, since `first` may dangle by now. Its own place is not free,
    // so the drawn one always differs.
    if (const auto place = DrawFreePlace(structures))
        FindIf(structures, IsWall)->place = *place;
}

void ModifyStructureList(Structures& structures, int experience) {
    const auto& all = All();
    size_t reached = 0;
    while (reached + 1 < all.size() && all[reached + 1].fromExperience <= experience)
        ++reached;
    const auto& low = all[reached == 0 ? 0 : reached - 1];
    const auto& current = all[reached];
    const auto& next = all[std::min(reached + 1, all.size() - 1)];

    // With thresholds 0, 1000 and 2000, an experience of 1300 gives 0.3 * 4 = 1.2, rounded up to
    // 2: two walls of the second kind and two of the first.
    const int turned = WallsTurned(experience, current.fromExperience, next.fromExperience);
    // Erasing comes first, because the old walls would otherwise hold the places that the new ones
    // need.
    std::erase_if(structures, IsWall);
    AddWall(structures, low.id, wallPlaces - turned);
    AddWall(structures, current.id, turned);
}

} // namespace WallKinds
