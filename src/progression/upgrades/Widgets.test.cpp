/*
 * Plays three small widgets on a staged game, with time moved by hand. The checks on the dialog
 * and the badge depend on the order of calls and on the seconds between them. The layout helpers
 * are checked before and after a click and a change of the display's size.
 */
#include "engine/Display.h"
#include "progression/upgrades/LayoutHelpers.h"
#include "progression/upgrades/NoMoneyScreen.h"
#include "progression/upgrades/ShipSlotRender.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

TEST_CASE("the dialog for too little gold offers its video once, and then waits for its caller") {
    StagedGame game;
    const auto dialog = Make<NoMoneyScreen>(game.Pattern("NoMoney"));
    std::string heard;
    dialog->onClose = [&] { heard += "closed "; };
    dialog->Open(true, 50, [&] { heard += "stale "; });
    // The second `Open` replaces the first: its false takes the video away, and neither callback
    // may be heard.
    dialog->Open(false, 0, [&] { heard += "never "; });
    game.Seconds(0.5);
    CHECK_FALSE(game.CanPress("Watch"));
    game.Press("Close");
    CHECK(heard == "closed ");

    dialog->Open(true, 600, [&] { heard += "video "; });
    // The second press on the video and the press on "Close" must both go unheard, so "video" is
    // added just once.
    for (const char* caption : {"+600", "+600", "Close"})
        game.Press(caption);
    CHECK(heard == "closed video ");
    // Now the caller closes the dialog, and `onClose` is heard again.
    dialog->Close();
    game.Seconds(0.5);
    CHECK(heard == "closed video closed ");
    CHECK_FALSE(game.CanPress("Close"));
}

TEST_CASE("a badge changes its number at the top of its pulse") {
    StagedGame game;
    const auto node = game.Spawn("upgrades/Badge", game.canvas);
    const auto badge = Make<ShipSlotRender>(node->Get<ShipSlotSettings>());
    badge->SetRank(4, false);
    badge->SetRank(5, true);
    // The swelling waits 0.5 seconds and takes 0.3, so the number changes at 0.8. At 0.7 the old
    // one still stands.
    game.Seconds(0.7);
    // The same rank again must not restart the pulse, or the check at 0.9 seconds would still find
    // "4".
    badge->SetRank(5, true);
    CHECK(game.TextAt(node, "Rank/Label") == "4");
    game.Seconds(0.2);
    CHECK(game.TextAt(node, "Rank/Label") == "5");
    // This makes 1.6 seconds, just past the end of the shrinking at 0.8 + 0.7 = 1.5.
    game.Seconds(0.7);
    CHECK(node->LocalScale().x == 1);
}

TEST_CASE("the layout helpers follow the screen's shape and a toggle") {
    StagedGame game;
    const auto node = game.Build(R"({ "at": "center", "size": 100, "Toggle": {},
        "AdjustYPositionByAspectRatio": { "targetRectTransform": "." },
        "ToggleVisualHandler": { "toggle": ".", "checkmark": "On", "background": "Off" },
        "children": [ { "name": "On" }, { "name": "Off" } ] })",
                                 game.canvas);
    game.Frames();
    CHECK(node->Offset().y == doctest::Approx(15.4).epsilon(0.01));
    CHECK_FALSE(node->Find("On")->ActiveSelf());
    game.Click(node);
    CHECK(node->Find("On")->ActiveSelf());
    CHECK_FALSE(node->Find("Off")->ActiveSelf());
    The<Display>().size = {1920, 1080};
    // No frame passes after the change of size, so the helper is called directly.
    node->Get<AdjustYPositionByAspectRatio>()->AdjustPosition();
    CHECK(node->Offset().y == -100);
}
