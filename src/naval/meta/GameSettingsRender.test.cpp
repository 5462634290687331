#include "naval/meta/GameSettingsRender.h"

#include "engine/scene/Templates.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

TEST_CASE("the naval settings open their two addresses, and their cross switches the toggle off") {
    StagedGame game;
    The<Services>().Set("termsOfUseUrl", "https://example.org/terms");
    The<Services>().Set("privacyPolicyUrl", "https://example.org/policy");
    const auto toggle = game.Spawn("ui/Toggle", game.canvas)->Get<Toggle>();
    const auto window = Make<Tessaron::GameSettingsRender>(The<Templates>().Get("naval/Settings"));
    window->FollowToggle(toggle);
    CHECK_FALSE(window->IsShown());

    game.Click(toggle->GetNode());
    game.Press("Terms");
    game.Press("Policy");
    CHECK(The<RecordingUrlOpener>().opened ==
          std::vector<std::string>{"https://example.org/terms", "https://example.org/policy"});
    game.Press("Close");
    CHECK_FALSE(window->IsShown());
    CHECK_FALSE(toggle->IsOn());
}
