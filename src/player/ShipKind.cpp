/*
 * Reads the ship records of `kinds/ships/`, refuses a file that lacks a needed text or number, and
 * finds records by id. `Find` and `Of` turn the id they are given into lower case first, so the
 * ids in the files have to be in lower case to be found.
 */
#include "player/ShipKind.h"

#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "platform/Utf8.h"

namespace ShipKind {
namespace {

// The message of the check on `group` spells this number out, so the two must change together.
constexpr int groups = 3;

const DataRecords<ShipRecord> ships("kinds/ships/", [](const ShipRecord& kind) {
    RequireTexts({{"name", kind.name},
                  {"about", kind.about},
                  {"portrait", kind.portrait},
                  {"portraitRed", kind.portraitRed},
                  {"model", kind.model},
                  {"marker", kind.marker}});
    RequireData(kind.group >= 1 && kind.group <= groups, "a \"group\" from 1 to 3");
    RequireData(kind.price > 0, "a \"price\" above 0");
    // The field starts at -1, so a file that leaves it out is refused, while 0 is a valid place.
    RequireData(kind.counter >= 0, "its \"counter\"");
    RequireData(!kind.upgrades.empty(), "\"upgrades\"");
    RequireData(kind.numbers.IsObject(), "its \"numbers\"");
});

} // namespace

const std::vector<ShipRecord>& All() {
    return *ships;
}

std::vector<std::string> Ids() {
    return ships.Ids();
}

const ShipRecord* Find(std::string_view id) {
    return ships.Find(Strings::ToLower(id));
}

const ShipRecord& Of(std::string_view id) {
    return ships.Of(Strings::ToLower(id));
}

} // namespace ShipKind

const ShipRecord::Upgrade* ShipRecord::UpgradeBy(std::string_view part) const {
    return FindBy(upgrades, &Upgrade::part, part);
}

std::string ShipRecord::Title() const {
    return Utf8::ToUpper(Localized(name));
}

bool StandsBefore(const ShipRecord& one, const ShipRecord& other) {
    // The id decides between kinds with equal `unlocksAt`, which keeps the order the same whatever
    // order the files are read in.
    return std::pair(one.unlocksAt, std::string_view(one.id)) <
           std::pair(other.unlocksAt, std::string_view(other.id));
}
