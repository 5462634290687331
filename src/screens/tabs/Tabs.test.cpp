/*
 * Tests the bottom tabs together with the pager they steer. Test listeners write their marks into
 * the same log as the screens, so one string shows the order of events and arrivals. Other cases
 * cover a tab's look, and the sound, registration and end of the tabs.
 */
#include "engine/ui/RectTransform.h"
#include "platform/audio/RecordingAudio.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

TEST_CASE("the pager centres the page of the chosen tab, and the tabs keep their places") {
    StagedGame game;
    const auto tabs = Make<DownMenuUI>(game.Pattern("Downmenu"));
    // The step is 40 less than the canvas, yet each page must still fill the screen from 0 to
    // 1080.
    const auto pager = Make<ScrollerScreens>(game.Pattern("MainScroller"), 1040);
    std::vector<Ref<Node>> pages;
    for (const int position : {-1, 0, 1})
        pager->SetPositionScreen(position,
                                 pages.emplace_back(game.Build(R"({ "at": "fill" })", game.canvas)));
    pager->onOpenUpShip.Add(game, [&] { game.screensLogged += "(troops) "; });
    pager->onOpenLeaderboad.Add(game, [&] { game.screensLogged += "(map) "; });
    pager->onOpenBaza.Add(game, [&] { game.screensLogged += "(base) "; });
    // Waits longer than the 0.3 seconds of a glide, checks that the page fills the width, then
    // hands over the log and empties it for the next step.
    const auto arrives = [&](int page) {
        game.Seconds(0.4);
        const Rect place = RectTransform::Of(*pages[page]).ScreenRect();
        CHECK(place.min.x == doctest::Approx(0).epsilon(0.01));
        CHECK(place.max.x == doctest::Approx(1080));
        return std::exchange(game.screensLogged, {});
    };

    pager->BindDownMenu(*tabs);
    CHECK(arrives(1) == "mainload_opened (map) lb_opened ");
    const int place = tabs->OpenUnitUpgrader()->GetNode().SiblingIndex();
    game.Press("Troops");
    // The map's tab raises its event as it goes off, before that of the troops goes on. The screen
    // is logged only on arrival.
    CHECK(arrives(0) == "(map) (troops) shipsup_opened ");
    CHECK(tabs->OpenUnitUpgrader()->GetNode().SiblingIndex() == place);
    game.Press("Base");
    // The base raises its event after its screen is logged, unlike the other two, which raise
    // theirs before the glide.
    CHECK(arrives(2) == "(troops) bazaup_opened (base) ");

    game.Drag({200, 900}, {900, 900});
    CHECK(arrives(2) == "");
    CHECK_FALSE(game.CanPress("Bag"));
    CHECK_FALSE(game.CanPress("Shop"));

    // A glide that another overtakes never arrives.
    game.Press("Map");
    game.Press("Base");
    game.Press("Troops");
    // "Map" raises (map) going on, "Base" raises it again by switching the map off, and "Troops"
    // adds its own. The base going off raises nothing, and of the three glides only the last logs
    // its screen.
    CHECK(arrives(0) == "(map) (map) (troops) shipsup_opened ");
}

TEST_CASE("the chosen tab keeps its look under the finger, but not when it is locked") {
    StagedGame game;
    const auto tabs = Make<DownMenuUI>(game.Pattern("Downmenu"));
    const auto tab = tabs->OpenMap();
    // The finger stays down for the whole case, so each later state has to win over the pressed
    // one.
    tab->OnPointerDown({});
    CHECK(tab->State() == ControlState::Pressed);
    tab->SetOn(true);
    CHECK(tab->State() == ControlState::Selected);
    tab->interactable = false;
    CHECK(tab->State() == ControlState::Disabled);
}

TEST_CASE("a tab's bubble is heard only as it appears, and the end of the tabs is reported") {
    StagedGame game;
    auto tabs = Make<DownMenuUI>(game.Pattern("Downmenu"));
    const auto bubble = tabs->OpenBaza()->GetNode().Find("Badge");
    // The number is the total of sounds so far: a repeated show adds none, hiding adds none, and
    // showing anew makes it 2.
    for (const auto [show, heard] : {std::pair{true, 1}, {true, 1}, {false, 1}, {true, 2}}) {
        tabs->MarkerOpenBaza(show);
        game.Seconds(0.5);
        CHECK(bubble->ActiveSelf() == show);
        CHECK(The<RecordingAudio>().Count("showbubblemarker") == heard);
    }
    CHECK(The<GameData>().Objects.Get<DownMenuUI>());
    // Dropping the tabs must both clear the registry and log the closing.
    tabs.reset();
    CHECK_FALSE(The<GameData>().Objects.Get<DownMenuUI>());
    CHECK(game.screensLogged == "mainload_opened mainload_closed ");
}
