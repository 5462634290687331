/*
 * Checks that a window opened over another is excused soon after a touch and named when it comes
 * long after one.
 */
#include "debug/monkey/Interruptions.h"

#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE_FIXTURE(HeadlessGame,
                  "a window is named that comes by itself over another, but none that was asked for") {
    const auto page = Build(R"({ "name": "Page", "Canvas": {} })");
    Interruptions interruptions;
    const auto found = [&](double secondsSinceTouch) {
        for (Node& child : page->Children())
            child.SetActive(false);
        const auto open = [&](const char* name) {
            Build(fmt::format(R"({{ "name": "{}", "from": "ui/Window" }})", name), page);
        };
        // The first look makes Offer known. It also notices that the windows of the previous round
        // have gone, which counts as a cause, so the click that follows is the latest one.
        open("Offer");
        Seconds(1);
        interruptions.Look();
        Click(Spot(1, 1));
        Seconds(secondsSinceTouch);
        open("Chest");
        // With this half second the touch is about 0.5 s old in the first case and 3.5 s in the
        // second, on either side of the 2 s allowed for an answer.
        Seconds(0.5);
        return fmt::format("{}", fmt::join(interruptions.Look(), ""));
    };
    CHECK(found(0) == "");
    CHECK(found(3) == "Page/Chest came by itself while Page/Offer was being read");
}
