/*
 * Draws 30 times for one experience and gathers the distinct pairs of text and picture, so that a
 * set shows both what can come and what can't. With two fitting tips and an even pick, one would
 * be missed about once in 500 million runs.
 */
#include "screens/loading/LoadTipUI.h"

#include "engine/paint/Image.h"
#include "foundation/ui/elements/TextExtended.h"
#include "screens/loading/StoreImagesTip.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("every tip that fits the experience gets its turn, and no other") {
    HeadlessGame game;
    const auto screen = game.Spawn("screens/Loading2");
    const auto settings = screen->GetInChildren<TipSimpleSettings>();
    const LoadTipUI tips(
        screen->Get<StoreImagesTip>(),
        {{"early", "militia", 0, 99}, {"only", "castle", 100, 100}, {"late", "none", 100, 500}}, settings);
    const auto shown = [&](int exp) {
        std::set<std::string> seen;
        for (int i = 0; i < 30; ++i) {
            tips.Show(exp);
            seen.insert(settings->text->Text()->Text() + " " + settings->picture->ShownSprite());
        }
        return seen;
    };
    CHECK(shown(100) == std::set<std::string>{"only portraits/castle", "late portraits/king"});
    CHECK(shown(0) == std::set<std::string>{"early portraits/militia"});
    // No range reaches 501, so the tip from the check before is still there; the order of these
    // checks matters.
    CHECK(shown(501) == std::set<std::string>{"early portraits/militia"});
}
