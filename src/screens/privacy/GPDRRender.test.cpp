/*
 * Presses both buttons of the notice and checks that reading the policy does not count as
 * agreeing.
 */
#include "screens/privacy/GPDRRender.h"

#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

TEST_CASE("the privacy notice links to the policy, and only its OK agrees") {
    StagedGame game;
    The<Services>().Set("privacyPolicyUrl", "https://example.org/policy");
    GPDRRender notice(game.Pattern("PrivacyNotice"));
    game.Press("Policy");
    CHECK(The<RecordingUrlOpener>().opened == std::vector<std::string>{"https://example.org/policy"});
    CHECK(!notice.isAgree);
    game.Press("OK");
    // The object outlives its window, so the answer can still be read after the root is gone.
    CHECK((notice.isAgree && !notice.Root()));
}
