/*
 * Shows that a data file is enough to add a kind of troop. The tests write altered copies of the
 * spearmen's record into the data, then look for the new kinds in the ids, on the map and in two
 * windows, or expect a repeated id to be refused.
 */
#include "player/TroopKind.h"

#include "engine/data/DataFolder.h"
#include "lobby/hexmap/HexTypes.h"
#include "player/parts/TroopParametersUtils.h"
#include "progression/troops/UpgradeTroopRender.h"
#include "screens/forms/NewShipRender.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

std::string CopyOfTheSpearmen(const std::string& id, int savedPrize) {
    auto text = The<DataFolder>().ReadText("kinds/troops/spearmen.json");
    const auto replace = [&](std::string_view from, const std::string& to) {
        // Replaces the first match only. If the file no longer has the text in exactly this
        // spelling, `find` gives `npos` and `replace` throws `std::out_of_range`.
        text.replace(text.find(from), from.size(), to);
    };
    replace(R"("id": "troop5")", fmt::format(R"("id": "{}")", id));
    replace(R"("saved": 4)", fmt::format(R"("saved": {})", savedPrize));
    return text;
}

} // namespace

TEST_CASE("a copied record is a new kind for map, windows and upgrades, behind the kinds of lower ids") {
    HeadlessGame game;
    // The file that sorts first holds the higher id, so the order checked below cannot come from
    // the file names.
    game.Data("kinds/troops/a.json", CopyOfTheSpearmen("troop100", 98));
    game.Data("kinds/troops/b.json", CopyOfTheSpearmen("troop97", 97));
    game.Spawn("start/Stage");
    const auto ids = TroopKind::Ids();
    CHECK(ids.front() == "troop1");
    // The number in the id counts as a number: compared as plain text, "troop100" would come
    // before "troop97".
    CHECK(std::vector(ids.end() - 2, ids.end()) == std::vector<std::string>{"troop97", "troop100"});
    // The map finds the kind by its saved number, 98, not by the number in its id.
    CHECK(Orvik::Hexmap::TroopOf(Orvik::Hexmap::HexBonusType{98})->id == "troop100");
    CHECK(!Orvik::Hexmap::TroopOf(Orvik::Hexmap::HexBonusType::CHEST));

    const auto window = Make<NewShipRender>(The<Templates>().Get("screens/NewShip"));
    // The capital letter shows that the window accepts an id in another case.
    CHECK(window->Open("Troop100"));

    const auto army = TroopParametersUtils::Catalogue();
    const auto page = Make<UpgradeTroopRender>(The<Templates>().Get("screens/ShipUpgrader"), army, army);
    page->OpenShip("troop100");
    CHECK(page->GetCurrentKindTroop() == "troop100");
    // The copy keeps the parts of the spearmen, so its page has their armour row.
    CHECK(page->GetUsePartRect("armorspearmen"));
}

TEST_CASE("a second record of one id is refused") {
    HeadlessGame game;
    // The saved number differs from the original's, so the id is all that clashes.
    game.Data("kinds/troops/x.json", CopyOfTheSpearmen("troop5", 97));
    CHECK_THROWS_WITH(TroopKind::All(), "data/kinds/troops/x.json: expected an id other than that of "
                                        "data/kinds/troops/spearmen.json");
}
