/*
 * Checks the finder on a page with two overlapping buttons: the lower one is named while both are
 * plain, and no longer once the upper one is hidden or raised to a window's height.
 */
#include "debug/monkey/CoveredControls.h"

#include "engine/ui/Height.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE_FIXTURE(HeadlessGame, "a control is named that lies under another, but not under a window") {
    const auto page = Build(R"({"name": "Page", "Canvas": {}, "children": [
        {"name": "Build", "size": [300, 300], "Button": {}},
        {"name": "Roll", "size": [90, 300], "Button": {}}]})");
    const auto roll = page->Find("Roll");
    CoveredControls covered;
    // The looks come at 0, 0.6 and 1.2 s, and only the last is more than a second after the first.
    // The 90 wide button can hold just one column of samples of the 300 wide one, exactly the
    // three points needed.
    const auto found = [&] {
        covered.Look();
        Seconds(0.6);
        covered.Look();
        Seconds(0.6);
        return fmt::format("{}", fmt::join(covered.Look(), ""));
    };
    CHECK(found() == "Page/Build lies under Page/Roll");
    roll->SetActive(false);
    CHECK(found() == "");
    roll->SetActive(true);
    Height::Set(roll, Heights::window);
    CHECK(found() == "");
}
