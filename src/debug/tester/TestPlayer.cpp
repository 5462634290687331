/*
 * Keeps ready-made players in a data table and saves a copy of one under another id and name.
 * Store must run before the game loads the player, and ForgetAnnouncements after the loading has
 * marked the items as announced.
 */
#include "debug/tester/TestPlayer.h"

#include "app/store/ToldItems.h"
#include "engine/data/DataTable.h"
#include "player/WallKind.h"
#include "player/local/ProfileStore.h"
#include "player/parts/TroopParametersUtils.h"

namespace {

using TestPlayers = OrderedMap<std::string, TestPlayer>;

const DataTable<TestPlayers> testPlayers("tables/test-players.json", [](const TestPlayers& table) {
    for (const auto& [name, player] : table)
        RequireData(player.profile != nullptr, "a \"profile\" for " + name);
});

} // namespace

const TestPlayer& TestPlayer::Named(const std::string& name) {
    if (const auto* player = testPlayers->Find(name))
        return *player;
    throw std::out_of_range("There is no test player \"" + name + "\".");
}

void TestPlayer::Store(const std::string& id, const std::string& name) const {
    // A copy, so the table's profile stays as it is for the next use.
    CommanderInfo stored(*profile);
    stored.ID = id;
    stored.Name = name;
    // A place of 0 or less adds no wall; otherwise the last kind in the list is put there.
    if (placeOfBestWall > 0)
        stored.Baza.Structures.push_back({WallKind::All().back().id, placeOfBestWall});
    TroopParametersUtils::CheckSlots(stored.Fleet.units);
    ProfileStore::Save(stored);
}

void TestPlayer::ForgetAnnouncements() const {
    for (const auto& item : unannounced)
        ToldItems::Forget(item);
}
