/*
 * Keeps in the device's settings one number for each id: 1 means told, 0 means owed, and no entry
 * means neither.
 */
#include "app/store/ToldItems.h"

#include "platform/storage/Settings.h"

namespace {

constexpr auto knownPlayerKey = "PlayerWithAnnouncements";

std::string KeyOf(const std::string& id) {
    return "Showed" + id;
}

} // namespace

bool ToldItems::Meet(const std::string& playerID) {
    // Compared before the new id is written, or the answer would always be no. One id is kept, so
    // a player who returns after another is new again.
    const bool isNew = The<Settings>().GetText(knownPlayerKey) != playerID;
    The<Settings>().SetText(knownPlayerKey, playerID);
    return isNew;
}

bool ToldItems::Has(const std::string& id) {
    return The<Settings>().GetInt(KeyOf(id)) != 0;
}

void ToldItems::Add(const std::string& id) {
    The<Settings>().SetInt(KeyOf(id), 1);
}

void ToldItems::Forget(const std::string& id) {
    The<Settings>().Delete(KeyOf(id));
}

void ToldItems::Owe(const std::string& id) {
    The<Settings>().SetInt(KeyOf(id), 0);
}

bool ToldItems::IsOwed(const std::string& id) {
    // A stored 0 and a missing entry must be told apart, hence the check for the key itself.
    return The<Settings>().Has(KeyOf(id)) && !Has(id);
}
