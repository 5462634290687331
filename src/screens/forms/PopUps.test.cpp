/*
 * Drives the pop-up screens on a staged game by pressing, typing and letting game time pass, and
 * checks what their callbacks were told. A button behind the windows shows whether a window still
 * blocks the stage. Many callbacks append words to one string, so a single comparison proves both
 * their order and their number. Waits add up within a case, so its times must be read together.
 */
#include "screens/forms/ChangeNicknameRender.h"
#include "screens/forms/CurtainBattleRender.h"
#include "screens/forms/EntersSocialRender.h"
#include "screens/forms/MatchOverRender.h"
#include "screens/forms/NewShipRender.h"
#include "screens/forms/ReviewRender.h"
#include "screens/forms/SimpleFormRender.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

namespace {

/// A stage with a button behind all windows.
struct Stage : StagedGame {
    std::string heard;

    Stage() { Build(R"({ "name": "Behind", "from": "ui/Button", "at": "top-left" })", canvas); }

    std::function<void()> Say(std::string word) {
        return [this, word] { heard += word + " "; };
    }
    // Spends 0.6 s of game time before it looks, which the later waits of a case count on.
    bool LetsThrough() {
        Seconds(0.6);
        return CanPress("Behind");
    }
};

} // namespace

TEST_CASE("a message closes once, however often it is pressed, and is gone a second later") {
    Stage game;
    const auto form = Make<SimpleFormRender>(The<Templates>().Get("forms/Message"));
    CHECK(game.LetsThrough());
    form->Open(game.Say("closing"));
    CHECK_FALSE(game.LetsThrough());
    game.Press("OK");
    // Clicks the button directly while the form is closing already; a second "closing " in `heard`
    // would betray a repeated callback.
    form->Root()->GetInChildren<Button>()->Click();
    CHECK(game.LetsThrough());
    CHECK(form->Root());
    // With the 0.6 s spent in `LetsThrough` this makes 1.1 s, just past the second after which the
    // form is destroyed.
    game.Seconds(0.5);
    CHECK_FALSE(form->Root());
    CHECK(game.heard == "closing ");
}

TEST_CASE("a nickname has five to twenty characters between its outer blanks, and is confirmed once") {
    Stage game;
    const auto form = Make<ChangeNicknameRender>(game.Pattern("ChangeNickname"));
    const auto rename = [&](const std::string& name) {
        game.heard += name + ";";
        form->Close();
    };
    form->Open("<color=red>Ann", rename);
    game.Seconds(0.5);
    // Typing replaces the opening name. Without its blanks this one has four characters but eight
    // bytes in UTF-8, so the refusal also shows that bytes are not what is counted.
    game.Type("  Анна ");
    CHECK_FALSE(game.CanPress("Rename"));
    // The text becomes "  Анна x Я ": the inner blanks count and stay, the outer ones are dropped,
    // which leaves eight characters.
    for (const char* key : {"x", " ", "Я", " "})
        game.Type(key);
    game.Press("Rename");
    CHECK(game.LetsThrough());

    form->Open("Аннаx", rename);
    game.Seconds(0.5);
    // Five characters would be enough, yet the name cannot be confirmed before something is typed.
    CHECK_FALSE(game.CanPress("Rename"));
    // Of the 25 letters 20 are kept, as the last check shows.
    game.Type(std::string(25, 'b'));
    game.Press("Rename");
    CHECK(game.heard == "Анна x Я;" + std::string(20, 'b') + ";");
}

TEST_CASE("Return confirms a nickname that is long enough, and Escape does not") {
    Stage game;
    const auto form = Make<ChangeNicknameRender>(game.Pattern("ChangeNickname"));
    const auto typeAnew = [&](const std::string& text) {
        form->Open("Player", [&](const std::string& name) { game.heard += name + ";"; });
        game.Seconds(0.5);
        game.Type(text);
    };
    typeAnew("Robert");
    game.Key(KeyCode::Escape);
    typeAnew("Ann");
    game.Key(KeyCode::Return);
    // Return on three letters neither confirmed nor ended the typing, so these letters are added
    // to "Ann".
    game.Type("ika");
    game.Key(KeyCode::Return);
    CHECK(game.heard == "Annika;");
}

TEST_CASE("a question answers only its last opening") {
    Stage game;
    const auto form = Make<ReviewRender>(The<Templates>().Get("forms/Question"));
    const auto vote = [&](std::string who) {
        return [&game, who](bool yes) { game.heard += who + (yes ? ":yes " : ":no "); };
    };
    form->Open(vote("first"));
    // Opens again without an answer to the first, whose callback must then stay silent.
    form->OpenNiceGame(vote("likes"));
    game.Press("Yes");
    CHECK_FALSE(game.CanPress("Already"));
    form->OpenVoiceGame(vote("rates"), game.Say("already"));
    // An answer leaves the question open, so a second button can be pressed after the first.
    game.Press("No");
    game.Press("Already");
    CHECK(game.heard == "likes:yes rates:no already ");
    CHECK(game.TextAt(form->Root(), "Text") == Localized("Review.Quest2"));

    game.Press("Close");
    form->Destroy(1);
    CHECK(game.LetsThrough());
    // 0.6 s and 0.5 s together pass the one second given to `Destroy`.
    game.Seconds(0.5);
    CHECK_FALSE(form->Root());
}

TEST_CASE("a new troop is found in any case, and an unknown one leaves the window shut") {
    Stage game;
    const auto form = Make<NewShipRender>(game.Pattern("NewShip"));
    CHECK_FALSE(form->Open("dragon"));
    CHECK(TakeErrors("Ship preview dont found  dragon") == 1);
    CHECK(game.LetsThrough());

    CHECK(form->Open("Troop3"));
    CHECK_FALSE(game.LetsThrough());
    CHECK(game.TextAt(form->Root(), "Name") == "Archers");
    form->Ok().Add(game, [&] { form->Close(game.Say("done")); });
    game.Press("Ok");
    CHECK(game.LetsThrough());
    CHECK(game.heard == "");
    // 3.1 s after the press, so the first callback has come. The next one is still waiting when
    // the form is destroyed, and is dropped with it.
    game.Seconds(2.5);
    form->Close(game.Say("too late"));
    form->Destroy();
    game.Seconds(3.1);
    CHECK(game.heard == "done ");
    CHECK(game.screensLogged == "fightnewitem_opened fightnewitem_closed ");
}

TEST_CASE("the end of a match is tinted by its outcome and takes no touch") {
    for (const auto& [win, draw, clip] :
         {std::tuple{true, true, "draw"}, {true, false, "win"}, {false, false, "loss"}}) {
        Stage game;
        const auto form = Make<MatchOverRender>(game.Pattern("MatchOver"));
        form->Open(win, draw);
        // `Open` puts the tint beneath the button. Moved above it, the tint must still let the
        // press through.
        form->SetSiblingIndex(9);
        CHECK(game.LetsThrough());
        CHECK(form->Root()->Get<Animator>()->StateName() == clip);
        form->Close(game.Say("first"));
        // Comes while the first callback waits, so this one is dropped.
        form->Close(game.Say("second"));
        game.Seconds(1);
        CHECK(game.heard == "first ");
        CHECK(game.screensLogged == "matchover_opened matchover_closed ");
    }
}

TEST_CASE("the curtain covers all within 0.2 s, and ends when it has lifted") {
    Stage game;
    const auto curtain = Make<CurtainBattleRender>(game.Pattern("Curtain"), Vec3(540, 1600, 0));
    curtain->Open();
    game.Seconds(0.2);
    CHECK(curtain->Root()->Find("Disc")->Position() == Vec3(540, 1600, 0));
    CHECK(curtain->Root()->Find("Disc")->LocalScale().x == 1);
    CHECK_FALSE(game.CanPress("Behind"));
    // With false the curtain stays and can be opened again; with true, further down, its root is
    // gone within 0.6 s.
    curtain->Close(false);
    CHECK(game.LetsThrough());
    curtain->Open();
    game.Seconds(0.2);
    curtain->Close(true);
    game.Seconds(0.6);
    CHECK_FALSE(curtain->Root());
}

TEST_CASE("each sign-in button tells of its own service") {
    Stage game;
    const auto form = Make<EntersSocialRender>(The<Templates>().Get("forms/SignIn"), game.canvas);
    form->onGameServices.Add(game, game.Say("games"));
    form->onSocialNetwork.Add(game, game.Say("social"));
    // Pressed in the opposite order to the subscriptions, so swapped wiring would give "games
    // social ".
    game.Press("SocialNetwork");
    game.Press("GameServices");
    CHECK(game.heard == "social games ");
}
