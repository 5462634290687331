/*
 * Plays a lobby whose pages are at rest or not as each case decides, and lets turns, tips and
 * windows compete in it. Tell stands for a plain turn that lasts two seconds, Speak for a tip in
 * its turn, and OpenWindow for something the player opened himself. The cases read the outcome
 * from the told string and from the tags of the visible tips, after enough simulated time for the
 * line to look again.
 */
#include "foundation/ui/Screen.h"
#include "screens/registry/GameRegister.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/NextMessage.h"
#include "screens/turns/Speak.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

namespace {

// The fixture is itself the lobby that IsAtRest finds: a page is at rest while it is in the atRest
// set. At first the village is not.
struct Lobby : StagedGame, IPages {
    std::set<Page> atRest{Page::Any, Page::Map};
    std::string told;
    Owned<Screen> window;
    // March and TakeCard go away when their action is posted, Hello when its skip button is
    // pressed.
    const Ref<Node> tips = Build(R"({ "name": "Tips", "Canvas": {}, "children": [
        { "from": "tips/Bubble", "Dialogue": { "tag": "March", "textKey": "Common.Yes", "actionCompleted": "MoveArmy1" } },
        { "from": "tips/Bubble", "Dialogue": { "tag": "TakeCard", "textKey": "Common.Yes", "actionCompleted": "TakeCard" } },
        { "from": "tips/Bubble", "Dialogue": { "tag": "Hello", "textKey": "Common.Yes", "skip": "Bubble/Skip" },
          "into": "Bubble", "children": [ { "from": "tips/Skip" } ] } ] })");

    Lobby() { The<GameRegister>().Objects.Registry(*this); }

    bool IsAtRest(Page page) const override { return atRest.contains(page); }

    void OpenWindow() {
        window = Make<Screen>(The<Templates>().Get("screens/MessageYesNo"), "Canvas");
        window->Open();
    }
    // The word is added when the turn comes and the dot just before it ends, so "battle.offer"
    // means that the battle is over and the offer still stands.
    Routine Tell(Page page, std::string what) {
        const Turn turn(page);
        co_await turn.Come();
        told += what;
        co_await GameSeconds(2);
        told += '.';
    }
    /// The tags of the tips that can be read.
    std::string Tips() const {
        // Tags are joined without a gap: an empty string means no tip, and two tips at once would
        // not equal either tag.
        std::string tags;
        for (const auto& tip : DialogueManager::Tips())
            if (tip->IsShown() && tip->IsLive())
                tags += tip->tag;
        return tags;
    }
};

} // namespace

TEST_CASE_FIXTURE(Lobby, "one comes after the other, and nobody waits for a page that is out of view") {
    Launch(Tell(Page::Village, "king"));
    Launch(Tell(Page::Map, "battle"));
    Launch(Tell(Page::Any, "offer"));
    Seconds(1);
    // The king was first in the line, but his page is out of view, so the battle passes him.
    CHECK(told == "battle");
    Seconds(4);
    CHECK(told == "battle.offer.");

    Launch(Tell(Page::Map, "chest"));
    // Now the king may come, and it is the chest that waits for its page.
    atRest = {Page::Any, Page::Village};
    Seconds(3);
    CHECK(told == "battle.offer.king.");
}

TEST_CASE_FIXTURE(Lobby, "what the player has opened comes first, and so does a tip that he reads") {
    OpenWindow();
    Launch(Tell(Page::Any, "offer"));
    Seconds(3);
    CHECK(told == "");
    window->Dismiss();
    // This tip is shown without a turn, and still keeps the offer back because the player is
    // reading it.
    DialogueManager::Show("Hello");
    Seconds(3);
    CHECK(told == "");
    Press("Skip");
    Seconds(1);
    CHECK(told == "offer");
}

TEST_CASE_FIXTURE(Lobby, "nothing comes up while the player holds something") {
    FingerDown(Vec2(300, 300));
    Launch(Tell(Page::Any, "offer"));
    Seconds(3);
    CHECK(told == "");
    FingerUp();
    Seconds(1);
    CHECK(told == "offer");
}

TEST_CASE_FIXTURE(Lobby, "a tip that waits for a deed makes way, and two of them take turns") {
    Launch(Speak(Page::Map, DialogueManager::Find("March")));
    Seconds(1);
    CHECK(Tips() == "March");
    OpenWindow();
    Seconds(1);
    CHECK(Tips() == "");
    window->Dismiss();
    Seconds(1);
    CHECK(Tips() == "March");

    Launch(Tell(Page::Any, "offer"));
    Seconds(1);
    // The plain offer sends the patient tip away within a second. March returns once the offer's
    // two seconds are over.
    CHECK(told + Tips() == "offer");
    Seconds(3);
    CHECK(told + Tips() == "offer.March");

    Launch(Speak(Page::Map, DialogueManager::Find("TakeCard")));
    std::string seen;
    // Sixteen seconds between the readings exceed the fifteen of patience, so each reading finds
    // the other tip.
    for (int times = 0; times < 3; ++times, Seconds(16))
        seen += Tips() + ' ';
    CHECK(seen == "March TakeCard March ");
    The<GameRegister>().Post(TutorialActions::MoveArmy1);
    The<GameRegister>().Post(TutorialActions::TakeCard);
    Seconds(1);
    CHECK(Tips() == "");
}

TEST_CASE_FIXTURE(Lobby, "a turn is over at once when its page is left, and comes again with the page") {
    const Turn turn(Page::Map);
    Seconds(1);
    REQUIRE(turn.IsServed());
    atRest = {Page::Any};
    // No frame has run since the page was left, so this shows that the answer does not wait for a
    // look.
    CHECK_FALSE(turn.IsServed());
    // In this second the turn goes back into the line, from where it is served again once the map
    // is at rest.
    Seconds(1);
    atRest = {Page::Any, Page::Map};
    Seconds(1);
    CHECK(turn.IsServed());
}

TEST_CASE_FIXTURE(Lobby, "a tip that is called for twice stands there once, until it is hidden") {
    // If both calls took a turn, the two would alternate and leave gaps. The loop runs 2400
    // frames, 40 seconds at 60 a second, which is longer than two spans of patience.
    for (int calls = 0; calls < 2; ++calls)
        Launch(Speak(Page::Map, DialogueManager::Find("March")));
    Seconds(1);
    int gaps = 0;
    for (int frame = 0; frame < 60 * 40; ++frame, Frames())
        gaps += Tips() != "March";
    CHECK(gaps == 0);
    The<GameRegister>().Post(TutorialActions::MoveArmy1);
    Seconds(1);
    CHECK(Tips() == "");
}

TEST_CASE_FIXTURE(Lobby, "the king turns no page behind a window") {
    const auto king = Build(R"({ "Canvas": {}, "children": [ { "from": "tips/King",
        "Dialogue": { "tag": "King", "textKey": "Common.Yes" }, "set": { "Pages.args": ["Common.Yes", "Common.No"] } } ] })");
    const auto line = [&] { return king->GetInChildren<NextMessage>()->text->Text()->Text(); };
    DialogueManager::Show("King");
    Seconds(3);
    OpenWindow();
    Seconds(20);
    CHECK(line() == "Yes");
    window->Dismiss();
    // The line still stands two seconds after the window has gone and has changed after five, so
    // the 20 seconds behind the window did not turn the page.
    Seconds(2);
    CHECK(line() == "Yes");
    Seconds(3);
    CHECK(line() == "No");
}
