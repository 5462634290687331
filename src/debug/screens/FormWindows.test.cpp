#include "debug/screens/FormWindows.h"

#include "engine/Census.h"
#include "engine/paint/TextFaults.h"
#include "player/parts/TroopParametersUtils.h"
#include "testing/FramedGame.h"

#include <doctest/doctest.h>

namespace {

std::vector<Routine> AllWindows(FormWindows& windows) {
    std::vector<Routine> all;
    for (const auto window :
         {&FormWindows::Avatars, &FormWindows::Nickname, &FormWindows::DeleteAccount, &FormWindows::Rating,
          &FormWindows::Message, &FormWindows::NewTroop, &FormWindows::MatchOver, &FormWindows::NoMoney,
          &FormWindows::Leaders, &FormWindows::Friends})
        all.push_back((windows.*window)());
    all.push_back(windows.Versus(true));
    all.push_back(windows.Curtain({540, 1500, 0}));
    return all;
}

} // namespace

TEST_CASE("windows and troop pages that are cut off at any moment leave nothing behind") {
    FramedGame game;
    const auto windows = Make<FormWindows>(game.frame);
    const auto round = [&](double seconds) {
        std::vector<Task> shown;
        for (auto& window : AllWindows(*windows))
            shown.push_back(StartTask(std::move(window)));
        game.Seconds(seconds);
        shown.clear();
        game.frame->BuildTroopPage();
        game.Seconds(2.5);
    };
    round(0.1);
    const auto before = Census::Take();
    for (const double seconds : {0.05, 0.5, 1.5})
        round(seconds);
    CHECK(Census::Take() == before);
}

TEST_CASE("filled windows and the pages of all troops read well in English and Russian") {
    FramedGame game;
    game.Me().Name = std::string(20, 'W');
    game.Me().Fleet.units.Units = TroopParametersUtils::Catalogue();
    game.Me().Fleet.units.Units.back().attackSide = {139, 0};
    game.frame->BuildTroopPage();
    const auto windows = Make<FormWindows>(game.frame);
    std::vector<Task> shown;
    for (auto& window : AllWindows(*windows))
        shown.push_back(StartTask(std::move(window)));
    for (int kind = 1; kind < 6; ++kind)
        shown.push_back(StartTask(windows->NewTroop()));
    game.Seconds(0.5);
    for (const char* language : {"English", "Russian"}) {
        The<Localization>().SetLanguage(language);
        for (const auto& fault : TextFaults())
            FAIL_CHECK(language, ": ", fault);
    }
}
