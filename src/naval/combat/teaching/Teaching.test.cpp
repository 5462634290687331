/*
 * Plays the scripted lessons in a headless sea battle and checks which hint is up, which cards are
 * refused and how the battle ends. LessonGame starts the battle, lays the lesson over it and reads
 * progress from the hint's key. A typical test grants people, waits for a key and then drops a
 * card, in that order, because the lesson opens cards step by step and a ship has to be paid for.
 * The last test leaves the script out and listens to a FightAdvisor instead.
 */
#include "battle/mode/lessons/FightTutorialRender.h"
#include "battle/sides/cards/DropPlaces.h"
#include "battle/sides/cards/ShownDrag.h"
#include "battle/sides/cards/UnitsBuilderRender.h"
#include "engine/render/Camera.h"
#include "naval/combat/mode/TessaronModeRenderSettings.h"
#include "naval/combat/teaching/FightAdvisor.h"
#include "naval/combat/teaching/TutorialTessaron.h"
#include "naval/debug/combat/ScriptedCaptain.h"
#include "testing/TestSeaBattle.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

// The lesson is a member here and the battle belongs to the base, so the lesson is destroyed
// first, while the mode it refers to still exists.
struct LessonGame : TestSeaBattle {
    Owned<TutorialTessaron> lesson;

    explicit LessonGame(int stage) {
        step = 1.0 / 30;
        setup.tutorial = stage;
        setup.spawnDataPlayer1.cannonPlaces = setup.spawnDataPlayer2.cannonPlaces = {};
        // The second lesson asks for a kamikaze, so that fleet needs one; stage 1 fields shuns
        // alone.
        data.shipsPlayer1 = data.shipsPlayer2 = stage == 1 ? Fleet({"shun"}) : Fleet({"shun", "kamikaze"});
        Begin();
        // Has to follow Begin(): the constructor of the lesson reaches through the mode to the
        // first player's card bar and to the battle timer.
        lesson =
            Make<TutorialTessaron>(sea->Get<TessaronModeRenderSettings>()->LessonOverlay(stage), mode, stage);
        lesson->Start();
    }

    static std::string Hint() {
        // A tip that is closing counts as none, so the old key is not taken for the next step's
        // hint.
        const auto hint = The<Scene>().Get<TutorialTipSettings>();
        return hint && !hint->closing ? hint->key : "";
    }
    bool Asks(const char* key) {
        return Until([&] { return Hint() == key; }, 60);
    }
    Ref<Node> Card(const char* kind) const {
        // The result of the search is dereferenced as it is, so the kind must be one that the
        // player has a card for.
        const auto isOfKind = [&](const auto& slot) { return slot->KindData().tag == kind; };
        return (*FindIf(mode->player1->ShipBuilder->Bar()->Slots(), isOfKind))->Transform();
    }
    /// Drags the card to that x of the sea, and answers whether a ship has come of it.
    bool Drop(const char* kind, float x) {
        // The count is read again after the drag, so any drag that launches nothing gives false,
        // whatever the reason. The drop point has z = -2, which is in the player's half.
        const auto& builder = *mode->player1->ShipBuilder;
        const size_t before = builder.Ships().size();
        Drag(Card(kind), Vec2(Camera::Main()->WorldToScreenPoint({x, 0, -2})));
        return builder.Ships().size() > before;
    }
    /// The x of the sea at which the hand at that card ends its drag.
    float WhereHandLetsGo(const char* kind) const {
        // The way back from Drop(): the screen point where the hand lets go is projected onto the
        // ground, and its x is kept.
        return DropPlaces::GroundAt(Card(kind)->GetInChildren<ShownDrag>(Among::All)->LetsGoAt()).x;
    }
};

} // namespace

TEST_CASE("a pupil who does only what he is told sees every hint of both lessons") {
    for (const int stage : {1, 2}) {
        LessonGame game(stage);
        const auto pupil = Make<ScriptedCaptain>(ScriptedCaptain::Habits{.answers = 1, .playsOn = false});
        const Task playing = StartTask(pupil->Play(game.mode));
        std::string seen;
        // A key is added only when the record does not already end with it. Between steps the key
        // is empty, and every string ends with the empty one, so gaps add nothing: 1, 1, none, 2
        // is recorded as "12".
        const bool sawTheLast = game.Until(
            [&] {
                if (!seen.ends_with(game.Hint()))
                    seen += game.Hint();
                return seen.ends_with("4");
            },
            120);
        CAPTURE(stage);
        CHECK(sawTheLast);
        // The second lesson also has steps 5 and 6, for an enemy whom nobody meets. A pupil who
        // follows the hand must not get to see them, so their digits would fail the test here.
        CHECK(seen == "1234");
    }
}

TEST_CASE("the hand sends the bomb boat of the second lesson to the three, wherever schooners lie") {
    // The lists are the x of further schooners sent during hint 2. They crowd different lanes, so
    // the three have to be placed differently and the hand has to follow.
    for (const auto& schooners : std::vector<std::vector<float>>{{}, {0.6f, 2.4f}, {-1, 1.7f}}) {
        CAPTURE(schooners.size());
        LessonGame game(2);
        // Buys directly instead of dragging a card, so it does not depend on what the bar offers.
        // The 140 people stay below the 150 that end the second step, so sending a schooner does
        // not finish it early.
        const auto send = [&](const char* kind, float x) {
            game.SetPeople(Side::First, 140);
            REQUIRE(game.mode->player1->BuyShip(kind, {x, 0, 0}));
        };
        const auto asks = [&](const char* hint) {
            return game.Until([&] { return game.Hint() == hint; }, 60);
        };
        REQUIRE(asks("1"));
        send("shun", -2);
        REQUIRE(asks("2"));
        for (const float x : schooners)
            send("shun", x);
        game.Seconds(8);
        game.SetPeople(Side::First, 150);
        REQUIRE(asks("3"));

        game.Seconds(3);
        send("kamikaze", game.WhereHandLetsGo("kamikaze"));
        const auto enemies = [] { return Tessaron::ViewBattlefield::Ships(Side::Second).size(); };
        // The three are launched before hint 3 but held, and held ships do not show in
        // ViewBattlefield. The count reaches 3 once the boat is on its way and the lesson releases
        // them.
        REQUIRE(game.Until([&] { return enemies() == 3; }));
        const auto boatIsGone = [] {
            return std::ranges::none_of(Tessaron::ViewBattlefield::Ships(Side::First),
                                        [](const auto& ship) { return ship->Kind() == ShipKind::kamikaze; });
        };
        CHECK(game.Until(boatIsGone, 7));
        // A boat that is gone is not enough, as it must have taken at least one of the three with
        // it.
        CHECK(game.Until([&] { return enemies() < 3; }, 2));
    }
}

TEST_CASE("a card that the lesson has not asked for yet is refused, and who does nothing is waited for") {
    for (const int stage : {1, 2}) {
        CAPTURE(stage);
        LessonGame game(stage);
        // Too few for the 200 that the first lesson waits for in its second step, so hint 2 stays
        // up during the checks below.
        game.SetPeople(Side::First, 120);
        REQUIRE(game.Asks(stage == 1 ? "2" : "1"));
        // The first lesson offers the shun only in step 3, and the second offers the kamikaze only
        // in its own step 3, so both cards are still withheld here.
        CHECK_FALSE(game.Drop(stage == 1 ? "shun" : "kamikaze", 0));
        const auto why = The<Scene>().Find("Why");
        CHECK((why && why->GetInChildren<Wording>()->Text() == "Not yet!"));

        const float left = game.mode->battleTimer->LeftSeconds();
        game.Seconds(20);
        CHECK_FALSE(game.mode->IsEndFight());
        // Compared exactly, because the battle timer must stand still while the lesson waits for
        // the player, not merely run slower.
        CHECK(game.mode->battleTimer->LeftSeconds() == left);
        CHECK(game.mode->Score(Side::First) == 0);

        game.SetPeople(Side::First, 200);
        // The 200 people finish the collecting step of the first lesson. The second still waits
        // for its first schooner, so its hint is unchanged.
        REQUIRE(game.Asks(stage == 1 ? "3" : "1"));
        CHECK(game.Drop("shun", -2));
        game.Seconds(3);
        CHECK(game.mode->battleTimer->LeftSeconds() < left);
    }
}

TEST_CASE(
    "while all wait for the bomb boat, schooners keep their ground, also those that are sent meanwhile") {
    LessonGame game(2);
    game.SetPeople(Side::First, 120);
    REQUIRE(game.Asks("1"));
    REQUIRE(game.Drop("shun", -2));
    REQUIRE(game.Asks("2"));
    const auto places = [&] {
        std::vector<Vec3> all;
        for (const auto& ship : game.mode->player1->ShipBuilder->Ships())
            all.push_back(ship->Transform()->Position());
        return all;
    };
    for (int sent = 0; sent < 2; ++sent) {
        // Enough for a schooner, yet below the 150 that would end hint 2 and release everybody.
        game.SetPeople(Side::First, 100);
        REQUIRE(game.Drop("shun", 2));
    }
    const auto before = places();
    REQUIRE(before.size() == 3);
    // Both of these were dropped at x = 2, and still they must not lie on top of each other.
    CHECK(std::abs(before[1].x - before[2].x) > 1);
    game.Seconds(4);
    // Exact equality is meant: a held ship may not drift at all.
    CHECK(places() == before);

    // All sail on until the words tell them to wait again.
    game.SetPeople(Side::First, 200);
    REQUIRE(game.Asks("3"));
    const auto waiting = places();
    // Between hints 2 and 3 the player's ships are released while the three are launched, so this
    // one must have gained ground.
    CHECK(waiting[1].z > before[1].z + 1);
    CHECK(game.Drop("kamikaze", 0));
    game.Seconds(4);
    // During hint 3 everything but the kamikaze is held: the first schooner stands, while the
    // boat, last in the list, sails on.
    CHECK(places()[0] == waiting[0]);
    CHECK(places().back().z > -4);
}

TEST_CASE("a schooner beside the enemy's way brings another hint, and one in his way does not") {
    for (const float x : {-2.f, 0.f, 2.f}) {
        CAPTURE(x);
        LessonGame game(2);
        game.SetPeople(Side::First, 60);
        REQUIRE(game.Asks("1"));
        REQUIRE(game.Drop("shun", x));
        REQUIRE(game.Until([&] { return game.Hint() == "2" || game.Hint() == "5"; }, 30));
        // The enemy comes down at about x = -2 and counts as met by a ship less than 2.5 aside.
        // From 0 the distance is 2, so he is met and hint 5 is skipped; from 2 it is 4, so nobody
        // is in his way.
        CHECK(game.Hint() == (x == 2 ? "5" : "2"));
        if (x != 2)
            continue;
        game.SetPeople(Side::First, 60);
        REQUIRE(game.Drop("shun", -2));
        CHECK(game.Asks("2"));
        CHECK(game.mode->Score(Side::First) == 0);
    }
}

TEST_CASE(
    "ships that have passed each other wait, so that who still reads neither wins the lesson nor loses it") {
    LessonGame game(2);
    REQUIRE(game.Asks("1"));
    for (int sent = 0; sent < 3; ++sent) {
        game.SetPeople(Side::First, 100);
        // At x = 4 they are about 6 aside of the enemy's lane, far beyond the 2.5 that counts as
        // meeting him.
        REQUIRE(game.Drop("shun", 4));
    }
    REQUIRE(game.Asks("5"));
    const auto isUntouched = [&](Side side) { return game.mode->Score(side) == 0; };
    // Long enough for either side to reach the other's island if its ships were not held.
    game.Seconds(90);
    CHECK(isUntouched(Side::First));
    CHECK(isUntouched(Side::Second));
    CHECK(game.Hint() == "5");
    game.SetPeople(Side::First, 60);
    REQUIRE(game.Drop("shun", -2));
    REQUIRE(game.Asks("2"));
    game.SetPeople(Side::First, 200);
    REQUIRE(game.Asks("3"));
    CHECK(isUntouched(Side::Second));
}

TEST_CASE("whoever sends his ships to the far edge and then watches neither wins the lesson nor loses it") {
    // One thing the pupil does: he waits for the hint, then drags a card of that kind to x.
    struct Move {
        const char *hint, *kind;
        float x;
    };
    // The enemy comes down the lane at -2, and the three lie on the right.
    const std::vector<std::vector<Move>> pupils{
        {{"1", "shun", -2}, {"3", "kamikaze", -4}},
        {{"1", "shun", 4}, {"5", "shun", -4}, {"3", "kamikaze", -4}},
        {{"1", "shun", -2}, {"3", "kamikaze", -4}, {"6", "shun", -4}, {"6", "shun", -4}, {"6", "shun", -4}}};
    for (const auto& moves : pupils) {
        CAPTURE(moves.size());
        LessonGame game(2);
        for (const auto& [hint, kind, x] : moves) {
            game.SetPeople(Side::First, 150);
            // The third pupil answers hint 6 three times with a schooner at -4, too far aside to
            // meet the three, so the same hint has to stay up for him.
            REQUIRE(game.Asks(hint));
            REQUIRE(game.Drop(kind, x));
            game.Seconds(3);
        }
        REQUIRE(game.Asks("6"));
        game.Seconds(60);
        CHECK(game.Hint() == "6");
        CHECK(game.mode->Score(Side::First) == 0);
        CHECK(game.mode->Score(Side::Second) == 0);
        // The schooner's card lies on the left.
        const float enemy = game.mode->player2->ShipBuilder->Ships().back()->Transform()->Position().x;
        // The hand aims at the middle one of the three, while this takes the last, launched 0.7
        // beside it; the tolerance of 1.5 covers that gap.
        CHECK(std::abs(game.WhereHandLetsGo("shun") - enemy) < 1.5f);
    }
}

TEST_CASE("who is late and sends his ships anywhere wins the second lesson") {
    for (uint64_t seed = 1; seed <= 16; ++seed) {
        CAPTURE(seed);
        Random chance(seed);
        LessonGame game(2);
        // Odd seeds act only when a hint is up, even seeds also drop schooners between the hints.
        const bool alsoPlaysUnasked = seed % 2 == 0;
        while (!game.mode->IsEndFight()) {
            game.Seconds(chance.Range(1.f, 15.f));
            const std::string hint = game.Hint();
            if (hint.empty() && !alsoPlaysUnasked)
                continue;
            game.SetPeople(Side::First, 150);
            // Hint 2 asks for people alone, and the 150 just granted satisfy it. The answer of
            // Drop() is ignored, since a refused card is part of playing anyhow.
            if (hint != "2")
                game.Drop(hint == "3" ? "kamikaze" : "shun", chance.Range(-4.f, 4.f));
        }
        // Comparing the whole list also proves that the battle ended once and not twice.
        CHECK(game.ends == std::vector<std::string>{"complete"});
    }
}

TEST_CASE("while the first lesson asks for taps, no card shows a drag") {
    LessonGame game(1);
    game.SetPeople(Side::First, 100);
    const auto card = game.mode->player1->ShipBuilder->Bar()->Slots().front()->Transform();
    const auto hand = card->Get<SlotUnitsSettings>()->tutorialBuildingShip;
    // The resting state is read from the hand itself, so the test does not depend on its name.
    const std::string atRest = hand->StateName();
    CHECK(!game.Until([&] { return hand->StateName() != atRest; }, 9));
    CHECK(game.Hint() == "2");

    // With 200 people the second step is done and the third asks for a shun, which is when the
    // hand has to start moving.
    game.SetPeople(Side::First, 200);
    CHECK(game.Until([&] { return hand->StateName() != atRest; }, 4));
}

TEST_CASE("a lesson ends with its battle, also in the middle of the enemy's move") {
    LessonGame game(2);
    // The enemy's first launch takes 0.5 + 2 seconds before hint 1 can appear, so after one second
    // it is still under way.
    game.Seconds(1);
    game.mode->Decide(Verdict::DRAW);
    game.Seconds(5);
    CHECK(game.Hint() == "");
}

TEST_CASE("another stage has no hints") {
    LessonGame game(3);
    game.Seconds(4);
    CHECK(game.Hint() == "");
    // Stage 3 gets no steps, so nothing is launched for the enemy either.
    CHECK(game.mode->BuiltBy(Side::Second) == 0);
}

TEST_CASE("the advisor shows the drag until there is a ship, and then says each thing at most twice") {
    TestSeaBattle game;
    game.step = 1.0 / 20;
    game.Begin();
    const auto advisor = Make<FightAdvisor>(game.mode->player1);
    std::vector<std::string> tips;
    advisor->onTip.Add(game, [&](const std::string& tip) { tips.push_back(tip); });
    game.Seconds(8);
    // Eight seconds bring the tip twice and no more. The exchange also empties the record for the
    // second half.
    CHECK(std::exchange(tips, {}) == std::vector<std::string>(2, "tipBuildShip"));

    game.Post(Side::First, "ironclad", 0, -5);
    // Each amount must bring a new tip before the next is set, and an empty tip counts as one.
    for (const float people : {100, 100, 300, 100, 300, 100, 300}) {
        game.SetPeople(Side::First, people);
        const size_t before = tips.size();
        REQUIRE(game.Until([&] { return tips.size() > before; }));
    }
    // Seven amounts give seven tips. By the sixth, the tip on collecting and the one on more ships
    // have each been given twice, so 100 people now bring the one on the island, and the last 300
    // bring an empty tip.
    CHECK(tips == std::vector<std::string>{"tipResourceCollection", "", "tipBuildMoreShip",
                                           "tipResourceCollection", "tipBuildMoreShip",
                                           "tipCaptureEnemyIsland", ""});
}
