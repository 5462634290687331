/*
 * Finds a ship kind's row in a data table and gives its localized title in capitals.
 */
#include "naval/meta/fleet/ShipLook.h"

#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"
#include "platform/Utf8.h"

namespace Tessaron {
namespace {

const DataTable<std::vector<ShipLook>> shipLooks("tables/ship-looks.json");

} // namespace

const ShipLook* ShipLook::Of(std::string_view kind) {
    // Only the argument is lowercased, so the table must spell its kinds in lower case.
    return FindBy(*shipLooks, &ShipLook::kind, Strings::ToLower(kind));
}

std::string ShipLook::Title() const {
    return Utf8::ToUpper(Localized(localizeKey));
}

} // namespace Tessaron
