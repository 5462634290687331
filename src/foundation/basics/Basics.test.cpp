/*
 * Checks three small helpers, each by itself: the channels of a publisher, the filling of an empty
 * array slot, and the text of the game's information.
 */
#include "foundation/info/GameInfo.h"
#include "foundation/spare/ArrayExtensions.h"
#include "foundation/spare/Publisher.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

// The names count, since the publisher reports its progress by them; `Idle` is the zero value, to
// which `Clear` returns.
enum class Step { Idle, Loading, Done };

} // namespace

TEST_CASE("a publisher calls the observers of one channel and remembers it") {
    HeadlessGame game;
    Publisher<Step> publisher;
    int sum = 0;
    const auto add = [&](const auto& args) { sum += std::any_cast<int>(args.at(0)); };
    const int first = publisher.Subscribe(Step::Loading, game, add);
    publisher.Subscribe(Step::Loading, game, add);
    publisher.Publish(Step::Loading, {1});
    publisher.Unsubscribe(Step::Loading, first);
    publisher.Publish(Step::Loading, {10});
    publisher.Publish(Step::Done, {100});
    // Two observers add 1 each, and the one that is left adds 10. The 100 goes to a channel
    // without observers, but still counts as progress.
    CHECK(sum == 12);
    CHECK(publisher.Progress() == "Done");
    publisher.Clear();
    CHECK(publisher.Progress() == "Idle");
}

TEST_CASE("a push takes the first empty slot") {
    std::array slots{4, 5, 0};
    // The 0 in slot 2 is what counts as empty. Once it is filled, the next push finds no room,
    // answers -1 and leaves the array as it is.
    CHECK(ArrayExtensions::Push(slots, 6) == 2);
    CHECK(ArrayExtensions::Push(slots, 7) == -1);
    CHECK(slots == std::array{4, 5, 6});
}

TEST_CASE("the game's information reads as six lines") {
    HeadlessGame game;
    // The other five lines show values that this test does not set.
    The<GameInfo>().versionClient = "1.2";
    CHECK(GameInfo::ToString() == "GameInfo:Network Mode: Offline\nGameInfo:Load Mode: TestLevel\n"
                                  "GameInfo:Login Mode: Platform\nGameInfo:VersionClient: 1.2\n"
                                  "GameInfo:VersionNetworlProtocol: 0\nGameInfo:Caching: True");
}
