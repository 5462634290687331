/*
 * Moves an eye past three boxes and records which ones the checker reports, then takes the eye
 * away and counts the reports of its loss.
 */
#include "app/spare/props/HoverChecker.h"

#include "testing/HeadlessGame.h"

using namespace HoverCheck;

namespace {

struct Eye : Tracked, IDirectionProvider {
    float x = 0;
    // Three units long on purpose: if the length counted, a reach of 10 would become 30 and "Far"
    // would be met.
    Vec3 CheckDirection() const override { return {0, 0, 3}; }
    Vec3 CheckPosition() const override { return {x, 0, 0}; }
};

} // namespace

TEST_CASE("a hover is told once for each new thing in reach, and a lost provider in every period") {
    HeadlessGame game;
    game.Build(R"({"children": [{"name": "A", "position": [0, 0, 5], "BoxCollider": {}},
                                {"name": "B", "position": [4, 0, 5], "BoxCollider": {}},
                                {"name": "Far", "position": [8, 0, 20], "BoxCollider": {}}]})");
    auto eye = Make<Eye>();
    HoverChecker checker(eye, {}, 10);
    std::string seen;
    int losses = 0;
    checker.onHover.Add(game, [&](Node& node) { seen += node.name; });
    checker.onLoseProvdier.Add(game, [&](HoverChecker&) { ++losses; });

    // In turn: A, the gap, A again without a report, "Far" out of reach, B, and A once more as a
    // new node.
    for (const float x : {0, 2, 0, 8, 4, 0}) {
        eye->x = x;
        game.Seconds(0.2);
    }
    CHECK(seen == "ABA");

    eye.reset();
    game.Seconds(0.2);
    // 0.2 seconds hold four periods of 0.05.
    CHECK(losses == 4);

    checker.Destroy();
    game.Seconds(0.2);
    CHECK(losses == 4);
    CHECK(!The<Scene>().Find("HoverChecking"));
}
