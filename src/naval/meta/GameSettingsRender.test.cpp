/*
 * Opens the naval settings window twice, first without web addresses and then with both, and
 * presses its buttons. A recording opener stands in for the browser, so the test can compare what
 * would have been opened.
 */
#include "naval/meta/GameSettingsRender.h"

#include "engine/scene/Templates.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

TEST_CASE("the naval settings open the addresses that there are, and their cross closes them") {
    StagedGame game;
    {
        // This window lives only in this block, so its buttons are gone before the second window
        // is made.
        const auto withoutPages = Make<Tessaron::GameSettingsRender>(The<Templates>().Get("naval/Settings"));
        withoutPages->Show();
        CHECK_FALSE(game.CanPress("Terms"));
        CHECK(withoutPages->Languages() == std::vector<std::string>{"English", "Russian"});
    }
    // Set before the window is made, because its constructor is what reads them.
    The<Services>().Set("termsOfUseUrl", "https://example.org/terms");
    The<Services>().Set("privacyPolicyUrl", "https://example.org/policy");
    const auto window = Make<Tessaron::GameSettingsRender>(The<Templates>().Get("naval/Settings"));
    CHECK_FALSE(window->IsShown());

    window->Show();
    game.Press("Terms");
    game.Press("Policy");
    // The list also proves the order, and that each press opened one page.
    CHECK(The<RecordingUrlOpener>().opened ==
          std::vector<std::string>{"https://example.org/terms", "https://example.org/policy"});
    game.Press("Close");
    CHECK_FALSE(window->IsShown());
}
