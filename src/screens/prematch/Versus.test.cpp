/*
 * Plays the versus screen on the staged "Attack" template, moving the clock by hand and pressing
 * buttons by name. The callbacks append words to `heard`, so one comparison checks both which of
 * them ran and in what order. The avatar tests go past the screen to `AvatarPictures` and the
 * record it keeps in the settings. The timed waits are chosen to fall just before or after the
 * sums of search and reveal times.
 */
#include "screens/prematch/AvatarPictures.h"
#include "screens/prematch/StartMatchRender.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

namespace {

struct Versus : StagedGame {
    const Owned<StartMatchRender> screen = Make<StartMatchRender>(Pattern("Attack"));
    const Ref<StartMatchRenderSettings> parts = screen->Root()->Get<StartMatchRenderSettings>();
    std::string heard;

    void Open(const std::string& opponent, const std::string& avatar = "") {
        screen->Open([this] { heard += "cancel "; }, [this] { heard += "attack "; }, "Ann", opponent, avatar,
                     70, 5);
    }
    // The default score of 1000 opens all 12 faces that the tests count.
    std::string FaceOf(const std::string& opponent, int score = 1000) const {
        return AvatarPictures::OfOpponent(opponent, score, parts->opponentsAvatarsFileNames);
    }
};

} // namespace

TEST_CASE("a trainer leads by 100 and is attacked after two and a half seconds") {
    Versus game;
    game.Open("Old TRAINER");
    game.Seconds(0.4);
    // By 0.4 seconds the shuffle has stepped on from the first face, with which it starts.
    CHECK(game.parts->avatarSearch->sprite != game.parts->opponentsAvatarsFileNames[0]);
    CHECK(game.screen->Root()->Get<Animator>()->StateName() == "search");
    // Now at 2.4 seconds: the reveal at 0.5 is over, the attack at 2.5 still to come. The next
    // step passes it.
    game.Seconds(2);
    CHECK(game.screen->Root()->Get<Animator>()->StateName() == "found");
    CHECK(game.parts->scoreP2->Text()->Text() == "170");
    CHECK(game.heard == "");
    game.Seconds(0.2);
    CHECK(game.heard == "attack ");
}

TEST_CASE("a cancel leaves the screen shut; only destroying it stops the attack") {
    Versus game;
    game.Open("Bob");
    game.Press("Cancel");
    SUBCASE("left standing") {
        // The search is random, but lasts 4 seconds at most; with the 2 seconds after it, 6.1 is
        // enough for any draw.
        game.Seconds(6.1);
        CHECK_FALSE(game.CanPress("Cancel"));
        CHECK(game.screen->Root()->Get<Animator>()->StateName() == "cancelled");
        CHECK(game.heard == "cancel attack ");
    }
    SUBCASE("destroyed") {
        game.screen->Destroy();
        game.Seconds(6.1);
        CHECK(game.heard == "cancel ");
    }
}

TEST_CASE("the last ten opponents keep their faces, and low scores meet humble ones") {
    Versus game;
    // The scores lie on both sides of the limits 500 and 1000. The 150 different names for each
    // make it all but certain that every permitted face turns up, so the sets can be compared for
    // equality.
    for (const auto [score, faces] : {std::pair{499, 4}, {500, 8}, {999, 8}, {1000, 12}}) {
        std::set<std::string> met;
        for (int i = 0; i < 150; ++i)
            met.insert(game.FaceOf(Strings::Format("{0}-{1}", score, i), score));
        const auto& all = game.parts->opponentsAvatarsFileNames;
        CHECK(met == std::set<std::string>(all.begin(), all.begin() + faces));
    }
    const auto stored = The<Settings>().GetText("OpponentAvatars");
    // Of the names 1000-0 to 1000-149 the record keeps the last ten, so 1000-140 is the oldest
    // still in it.
    CHECK_FALSE(Strings::Contains(stored, "1000-139"));
    CHECK(Strings::Contains(stored,
                            R"({"playerName":"1000-140","avatarFile":")" + game.FaceOf("1000-140") + '"'));
    // Asking again for 1000-140 in the check above has changed nothing in the record.
    CHECK(The<Settings>().GetText("OpponentAvatars") == stored);
    CHECK_FALSE(The<Settings>().Has("PlayerAvatars"));
    CHECK(AvatarPictures::OfOpponent("Nobody", 0, {}) == "user_avatar1");
}

TEST_CASE("a stored picture is a portrait or the king, and a damaged record counts as none") {
    Versus game;
    // The path names a picture that is no portrait, and the address given for the player is none
    // either. Both sides must fall back to the same default.
    The<Settings>().SetText("OpponentAvatars",
                            R"({"items":[{"playerName":"Bob","avatarFile":"../icons/coin"}]})");
    game.Open("Bob", "https://example.org/me.png");
    CHECK(game.parts->avatarPlayer1->sprite == "user_avatar1");
    CHECK(game.parts->avatarPlayer2->sprite == "user_avatar1");

    The<Settings>().SetText("OpponentAvatars", "{\"items\":");
    // The face stays the same across two calls although the record was unreadable, and the damage
    // is logged once, not twice.
    CHECK(game.FaceOf("Bob") == game.FaceOf("Bob"));
    CHECK(TakeErrors("OpponentAvatars") == 1);
}

TEST_CASE("bonuses are chosen as far as the gold goes, or are all free") {
    Versus game;
    std::set<BonusType> chosen;
    const auto open = [&](bool free) {
        game.Open("Bob");
        game.screen->OpenBonus(100, free, [&](const ChooseBonusEvent& event) { chosen = event.value; });
        // With gold this chooses the bonus. When all are free, the same press must not take it out
        // of the choice, which still counts three.
        game.Press("Castle50");
    };
    SUBCASE("for gold") {
        open(false);
        // 100 less 70 leaves 30, too little for the bonuses at 90 and 50.
        CHECK(game.parts->bonusUI->RemainingCurrency() == 30);
        CHECK_FALSE(game.CanPress("AutoRecruit"));
        CHECK_FALSE(game.CanPress("AddSpawn"));
        // The second press on Castle50 gives its 70 back, and only then are the 90 for AutoRecruit
        // there.
        for (const char* caption : {"Castle50", "AutoRecruit", "Apply"})
            game.Press(caption);
        CHECK(chosen == std::set{BonusType::AutoRecruit});
    }
    SUBCASE("free") {
        open(true);
        game.Press("Apply");
        CHECK(chosen.size() == 3);
    }
    CHECK_FALSE(game.CanPress("Apply"));
}
