/*
 * Drives the resource bar through a staged game and reads back the numbers on its labels. The
 * cases cover counting towards an amount, the refresh from user and settlement between StartUpdate
 * and StopUpdate, and the buttons with a window in front. Many checks fall in the middle of a
 * count, so the simulated time between the calls matters.
 */
#include "screens/top/TopMenuUI.h"

#include "app/user/User.h"
#include "screens/registry/GameRegister.h"
#include "screens/top/ISettlementStock.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

namespace {

struct BarGame : StagedGame {
    Owned<TopMenuUI> bar = Make<TopMenuUI>(Pattern("ResourceInfo"));

    // std::stoi throws on a label without a leading number, so an empty counter fails the case
    // instead of passing as zero.
    int Shown(const std::string& counter) const { return std::stoi(TextAt(bar->Root(), counter + "/Label")); }
};

struct StockedSettlement : Tracked, ISettlementStock {
    std::optional<SettlementStock> stock;

    std::optional<SettlementStock> Stock() const override { return stock; }
};

} // namespace

TEST_CASE("a counter counts from the amount that was set last, and a plain write stops it") {
    BarGame game;
    game.bar->SetGold(300, false);
    game.bar->SetGold(500, true);
    game.Seconds(0.5);
    // The same amount again, in the middle of the count: it must not make the label jump to 500.
    game.bar->SetGold(500, true);
    game.Frames();
    CHECK((game.Shown("Gold") > 300 && game.Shown("Gold") < 450));

    // This count starts from 500, the amount set before, although the label was still below 450.
    game.bar->SetGold(800, true);
    game.Frames(2);
    CHECK((game.Shown("Gold") >= 500 && game.Shown("Gold") < 550));
    // Three seconds would be enough for the count to 800 to overwrite the 20 if it were still
    // running.
    game.bar->SetGold(20, false);
    game.Seconds(3);
    CHECK(game.Shown("Gold") == 20);
}

TEST_CASE("the refresh follows the user and a settlement that comes later, but lets a count finish") {
    BarGame game;
    const auto user = Make<User>();
    user->Profile().MoneyPoint = 600;
    user->Profile().Experience = 70;
    user->Profile().TotalArmySize = 28;
    game.bar->StartUpdate();
    game.Seconds(1);
    CHECK((game.Shown("Gold") < 600 && game.Shown("Army") == 28));

    const auto settlement = Make<StockedSettlement>();
    The<GameRegister>().Objects.Registry(*settlement);
    game.Seconds(1.2);
    CHECK((game.Shown("Gold") == 600 && game.Shown("Flags") == 70));
    // The stock arrives after the settlement was registered, and the refresh picks it up without a
    // new StartUpdate.
    settlement->stock = {.wood = 5, .bread = 6, .population = 7};
    game.Frames();
    CHECK((game.Shown("Wood") == 5 && game.Shown("Bread") == 6 && game.Shown("Population") == 7));

    game.bar->SetWood(1000, true);
    game.bar->SetPopulation(9, true); // holds the army's counter too
    user->Profile().TotalArmySize = 30;
    game.Seconds(1);
    CHECK((game.Shown("Wood") > 500 && game.Shown("Army") == 28));
    // After 2.2 seconds in all the counts are over, and the refresh puts the settlement's 5 back
    // in place of 1000.
    game.Seconds(1.2);
    CHECK((game.Shown("Wood") == 5 && game.Shown("Army") == 30));

    game.bar->StopUpdate();
    user->Profile().TotalArmySize = 1;
    game.Frames(2);
    CHECK(game.Shown("Army") == 30);
}

TEST_CASE("the bar's controls work, and under a window only when it is lifted") {
    BarGame game;
    std::string heard;
    game.bar->onSettings.Add(game, [&](bool on) { heard += on ? "on " : "off "; });
    game.bar->onGetTestCoin.Add(game, [&] { heard += "coin "; });
    // Fifteen taps raise onGetTestCoin twice, not once per tap.
    for (int tap = 0; tap < 15; ++tap)
        game.Press("TestCoin");
    game.Spawn("ui/Window", game.canvas);
    game.Seconds(0.5);
    CHECK(!game.CanPress("Settings"));
    game.bar->UpdateSibling(35);
    game.Press("Settings");
    game.Press("Settings");
    CHECK(heard == "coin coin on off ");
}
