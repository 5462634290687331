/*
 * Checks the paging of a dialogue against its timers, the clips for switching a component on and
 * off, and which messages a talk keeps.
 */
#include "app/dialogue/NextText.h"
#include "app/markers/RegisteredText.h"
#include "app/spare/PlayAnimation.h"
#include "app/spare/Talk.h"
#include "testing/HeadlessGame.h"

TEST_CASE("a dialogue goes on by a press or by itself, and says when it is over") {
    HeadlessGame game;
    const auto canvas = game.Build(R"({"Canvas": {}, "children": [
        {"from": "forms/Dialogue", "NextText": {"seconds": 2, "args": ["Common.Yes", "Common.No", "Upgrade.Free"]}}]})");
    const auto pager = canvas->GetInChildren<NextText>();
    const auto line = [&] { return pager->text->Text()->Text(); };

    game.Frames();
    // Falls within the first 0.2 seconds, before NextText has attached its handler, so the first
    // line stays.
    pager->nextButton->onClick.Raise(); // too early to count
    game.Seconds(0.5);
    CHECK(line() == "Yes");

    game.Press("Next");
    game.Seconds(0.35);
    CHECK(line() == "No");
    // The second line opened at about 0.8 seconds and the clock now reaches 2.65. A countdown left
    // over from the first line would have ended near 2 and closed this one early.
    game.Seconds(1.8); // the first line's time runs out on the way
    CHECK(line() == "No");
    game.Seconds(0.6);
    CHECK(line() == "Free");
    CHECK(!RegisteredText::Find("HelloDialogueFinish"));

    game.Seconds(2.4);
    CHECK(RegisteredText::Find("HelloDialogueFinish"));
    CHECK(!game.CanPress("Next"));
}

TEST_CASE("a clip for being enabled and one for being disabled") {
    HeadlessGame game;
    game.Data("clips/Door.json", R"({"clips": {"in": {"length": 1}, "out": {"length": 1}}})");
    const auto door = game.Build(R"({"ClipPlayer": {"clips": "Door"},
                                     "PlayAnimation": {"onEnableClipName": "in", "onDisableClipName": "out"}})");
    const auto player = door->Get<ClipPlayer>();
    CHECK(player->IsPlaying("in"));
    // Only the component goes off, not its node, so the ClipPlayer can still play "out".
    door->Get<PlayAnimation>()->SetEnabled(false);
    CHECK(player->IsPlaying("out"));
}

TEST_CASE("a talk keeps what arrives, not what is sent") {
    HeadlessGame game;
    Talk talk("Harbour", false);
    int updates = 0;
    talk.onUpdateTalk.Add(game, [&](ITalk&) { ++updates; });
    talk.SendMessage("unheard");
    // This listener turns what is sent into an arriving message; "unheard" came before it and is
    // lost.
    talk.onSendMessage.Add(game, [&](ITalk&, const std::string& msg) { talk.AddMessage("me: " + msg); });
    talk.SendMessage("Ahoy");
    talk.AddMessage("Hello");
    talk.UnreadMsg = 2;

    CHECK(talk.GetDialogAsString() == "me: Ahoy\nHello");
    // The two AddMessage calls count, the sending itself does not.
    CHECK(updates == 2);
    CHECK(talk.UnreadMsg == 0);
}
