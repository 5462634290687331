/*
 * Tests how saves, web answers and restarts fit into the frame, using the recording services and a
 * disk kept in memory. The disk belongs to the game and can be inspected from outside, which shows
 * what was really committed and not merely set.
 */
#include <doctest/doctest.h>

#include "platform/device/Notifications.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "platform/web/RecordingWeb.h"
#include "testing/HeadlessGame.h"

namespace {

// The key is taken by value because the routine outlives the call that starts it. `call` lives in
// the routine's own frame, so the lambda may refer to it across the wait.
Routine FetchInto(std::string key) {
    const auto call = The<Web>().Send({"https://example.org/news"});
    co_await Until([&] { return call->IsDone(); });
    The<Settings>().SetText(key, call->Answer().body);
}

// Saves at the last moment, from a farewell while the scene is being cleared.
struct SavesOnLeaving : Component {
    void OnDestroy() override { The<Settings>().SetInt("left", 1); }
};

} // namespace

TEST_CASE("whatever a frame saves is written once, at its very end") {
    HeadlessGame game;
    The<Loop>().On(Phase::EndOfFrame).Add(game, [] { The<Settings>().SetInt("gold", 3); });
    // Neither this value nor the flush may cause a write of its own: the handler at the end of the
    // frame sets 3, and the one write holds that.
    The<Settings>().SetInt("gold", 1);
    The<Settings>().Flush();
    game.Frames();
    CHECK(game.disk->writes == 1);
    // A second view of the same disk sees only what was committed.
    MemoryFiles committed(game.disk);
    CHECK(Settings(committed).GetInt("gold") == 3);
}

TEST_CASE("a restart finds the files, the last saves and the calendar of the run before") {
    HeadlessGame game;
    Node::Create("Leaver")->Add<SavesOnLeaving>();
    const auto evening = The<Clock>().UtcNow() + TimeSpan::FromHours(8);
    The<Clock>().SetUtc(evening);
    // Due one second after the restart's clock, so it has to survive the restart to be shown.
    The<Notifications>().Schedule({.id = 1, .fireTime = evening + TimeSpan::FromSeconds(1)});
    game.Restart([&] { game.disk->files["services.json"] = R"({"sheetUrl": "https://mine"})"; });
    CHECK(The<Settings>().GetInt("left") == 1);
    CHECK(The<Services>().Get("sheetUrl") == "https://mine");
    CHECK(The<Clock>().UtcNow() == evening);
    CHECK(game.Until([] { return The<RecordingNotifier>().shown.size() == 1; }));
}

TEST_CASE("a routine waits for a web request") {
    HeadlessGame game;
    The<RecordingWeb>().Answer("/news", "peace");
    Launch(FetchInto("news"));
    CHECK(game.Until([] { return The<Settings>().GetText("news") == "peace"; }));
}
