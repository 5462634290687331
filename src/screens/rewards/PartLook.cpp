/*
 * Turns a part's id into what the player sees, by a search through the table of looks. The
 * rarity's name and colour are not taken from the row but worked out from `GachaConfig`.
 */
#include "screens/rewards/PartLook.h"

#include "engine/data/ColorNames.h"
#include "engine/data/DataTable.h"
#include "platform/Console.h"
#include "player/cards/GachaConfig.h"

#include <set>

namespace {

const DataTable<std::vector<PartLook>> partLooks("tables/part-looks.json");

/// From common to legendary.
const std::array colorsOfRarities{Colors::paper, NamedColor("lime"), NamedColor("sky"), NamedColor("muted"),
                                  NamedColor("gold")};

struct PartsWithoutLook {
    std::set<std::string> logged;
};

} // namespace

PartLook PartLook::Of(const std::string& id) {
    for (PartLook look : *partLooks)
        if (Strings::EqualsIgnoringCase(look.tag, id)) {
            // Asks with the tag as the table spells it, since `id` may differ in letter case.
            const Rarity rarity = GachaConfig::RarityOf(look.tag);
            look.rares = GachaConfig::NameOf(rarity);
            look.rareColor = colorsOfRarities.at(size_t(rarity));
            return look;
        }
    // `second` is true only for an id that was not yet in the set.
    if (The<PartsWithoutLook>().logged.insert(id).second)
        Console::Error("The part \"{}\" has no name and no picture", id);
    return {.tag = id, .name = id, .desc = {}, .rares = {}, .prevewImage = "scrap"};
}
