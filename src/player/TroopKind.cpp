/*
 * Reads the troop records of `kinds/troops/`, refuses incomplete ones, and finds them by id or by
 * their place in the list.
 */
#include "player/TroopKind.h"

#include "player/profile/GroupUnitInfo.h"

namespace TroopKind {
namespace {

// The message of the check below names this number too.
constexpr size_t rowsOfAPage = 4;

const DataRecords<TroopRecord> records("kinds/troops/", [](const TroopRecord& kind) {
    RequireTexts({{"name", kind.name},
                  {"about", kind.about},
                  {"portrait", kind.portrait},
                  {"squad", kind.squad},
                  {"marker", kind.marker}});
    RequireData(kind.price > 0, "a \"price\" above 0");
    RequireData(kind.upgrades.size() == rowsOfAPage, "4 \"upgrades\"");
    RequireData(kind.numbers.IsObject(), "its \"numbers\"");
});

} // namespace

const std::vector<TroopRecord>& All() {
    return *records;
}

std::vector<std::string> Ids() {
    return records.Ids();
}

const TroopRecord* Find(std::string_view id) {
    return records.Find(id);
}

const TroopRecord& Of(std::string_view id) {
    return records.Of(id);
}

int IndexOf(std::string_view id) {
    const auto* kind = Find(id);
    // `Find` points into the vector that `All` returns, so the distance from its start is the
    // index: 0 for the first kind. A pointer to a copy would break this.
    return kind ? static_cast<int>(kind - All().data()) : -1;
}

} // namespace TroopKind

bool TroopRecord::IsUpgradedIn(std::string_view slot) const {
    // Records hold ids of parts while the caller asks for a slot, so each part is converted before
    // it is compared.
    return std::ranges::any_of(upgrades, [&](const Upgrade& upgrade) {
        return GroupUnitInfo::Unit::ConvertPartIDtoSlotName(upgrade.part) == slot;
    });
}
