/*
 * Moves a TweenTransform and an ObjectStateSaver by game time and compares the node with poses
 * worked out by hand. Covers direction, refused starts, resets and loops.
 */
#include "app/poses/TweenTransform.h"
#include "platform/audio/RecordingAudio.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

Ref<TweenTransform> ThreePoses(HeadlessGame& game, const std::string& fields) {
    return game
        .Build(R"({"TweenTransform": {"initialPosition": [0, 1, 0], "savedStates": [{"scaleOffset": 5},
            {"offsetPosition": [2, 0, 0]}, {"offsetPosition": [2, 0, 2], "scaleOffset": 3}], )" +
               fields + "}}")
        ->Get<TweenTransform>();
}

} // namespace

TEST_CASE("a run goes through the poses undisturbed, and the next one comes back") {
    HeadlessGame game;
    const auto player = ThreePoses(game, R"("nameAuioIDBackward": "click")");
    Node& node = player->GetNode();
    player->StartInterpolation();
    game.Seconds(0.25);
    // Half of the 0.5 seconds for a segment: the offset is 1 of 2, on top of the initial height of
    // 1.
    CHECK(node.Position() == Near({1, 1, 0}));
    // Refused, as a run is under way; the position below shows that it did not begin again.
    player->StartInterpolation();
    game.Seconds(0.75);
    CHECK(node.Position() == Near({2, 1, 2}, 0.1f));
    CHECK_FALSE((player->IsForward() || player->IsInterpolating()));

    player->StartInterpolation();
    game.Seconds(0.25);
    CHECK(node.Position() == Near({2, 1, 1}));
    // Only the backward sound is named, and without a forward one neither plays.
    CHECK(The<RecordingAudio>().Count("click") == 0);

    node.SetActive(false);
    // Going inactive resets to the first pose, but with the initial scale of 1 instead of the
    // pose's 5.
    CHECK((player->IsForward() && node.Position() == Math::up && node.LocalScale() == Math::one));
    player->ResetToLastState();
    CHECK((!player->IsForward() && node.LocalScale() == Vec3(3)));
}

TEST_CASE("a loop of no duration takes a frame for each run") {
    HeadlessGame game;
    const auto player = ThreePoses(game, R"("autoplay": true, "loop": true, "playbackSpeed": 0)");
    for (int frame = 0; frame < 4; ++frame) {
        // Each run takes one frame and turns the direction, so even frames face forward.
        CHECK(player->IsForward() == (frame % 2 == 0));
        game.Frames();
    }
}

TEST_CASE("saved states loop back and forth from their own bases") {
    HeadlessGame game;
    const auto node = game.Build(R"({"ObjectStateSaver": {"autoplay": true, "loop": true, "savedStates": [{},
        {"localPosition": [1, 0, 0], "offsetPosition": [3, 0, 0], "localRotation": [0, 90, 0], "offsetRotation": [0, 30, 0]}]}})");
    game.Seconds(2.5);
    // Three quarters of the way to the second state: x is 0.75 of 1 + 3, and the turn 0.75 of 90 +
    // 30 degrees, which faces right.
    CHECK(node->Position() == Near({3, 0, 0}));
    CHECK(node->Forward() == Near(Math::right));
}
