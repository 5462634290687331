/*
 * Plays the lessons with the test in the role of the player. The fixture starts a script on a
 * running battle; a case then buys squads, grants people and lets time pass, and reads from the
 * key of the open hint how far the script has come. Other cases drive the trainer, the overlay or
 * single routines without a whole lesson.
 */
#include "battle/mode/lessons/FightTutorialRender.h"
#include "battle/mode/lessons/TutorialBattleTroops.h"
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "engine/animation/Animator.h"
#include "engine/input/Picking.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/paint/TextFaults.h"
#include "testing/TestBattle.h"

#include <doctest/doctest.h>

namespace {

/// The key of the hint that is asking for something; empty while there is none.
std::string HintKey() {
    const auto hint = The<Scene>().Get<TutorialTipSettings>();
    // A closing hint reads as none, so `Asks` cannot be satisfied by the step that has just ended.
    return hint && !hint->closing ? hint->key : "";
}

/// A lesson in which the test plays by the rules, without the pointer.
struct Lesson : TestBattle {
    Owned<TutorialBattleTroops> script;

    Lesson(int stage, const std::vector<std::string>& cards) {
        step = 1.0 / 20;
        data.modePlay = ModePlay::PvE;
        data.troopsPlayer1 = Army(cards);
        lesson = stage;
        setup.spawnDataPlayer1.wallPlaces = setup.spawnDataPlayer2.wallPlaces = {};
        SetUp();
        // The script needs the field that `SetUp` has built, and its own start has to follow that
        // of the battle.
        script = Make<TutorialBattleTroops>(
            field->Get<BattleTroopsModeRenderSettings>()->LessonOverlay(stage), mode, stage);
        mode->StartBattle();
        script->Start();
    }

    bool Asks(const std::string& key) {
        return Until([&] { return HintKey() == key; });
    }
    void Send(const std::string& kind, float x) { REQUIRE(mode->player1->BuyTroop(kind, {x, 0.2f, -3})); }
    // The lessons ask for 200 people, so one call is enough whatever he had before.
    void Gather() { mode->player1->People->Counter.Increase(200); }
    int Enemies() const { return mode->BuiltBy(Side::Second); }
};

} // namespace

TEST_CASE("the trainer shows a hint only while its condition is open, and goes on when it has closed") {
    TestBattle game;
    const auto overlay = game.field->Get<BattleTroopsModeRenderSettings>()->tutorialModelStage1;
    auto trainer = Make<TutorialTrainer>(Make<FightTutorialRender>(overlay));
    std::string heard;
    const auto note = [&] { heard += fmt::format("{:.0f} ", The<Clock>().Time()); };
    const auto wait = TutorialTrainer::Timer;
    // Step 1 has no validation and ends at 1 s without a hint. Step 2 ends after 0.1 s, before the
    // 0.2 s that a hint waits, so it shows none either. Step 3 runs from about 1.2 to 4.2 s and
    // its hint takes 2 s to close; the unknown key then ends at about 7.2 s. Step 6 is still open
    // when the loop stops at 8 s.
    trainer->tasks.push_back({.key = "1", .preprocess = wait(1), .onFinish = note});
    trainer->tasks.push_back({.key = "2", .validation = wait(0.1), .onFinish = note});
    trainer->tasks.push_back({.key = "3", .validation = wait(3), .onFinish = note});
    trainer->tasks.push_back({.key = "unknown", .validation = wait(1), .onFinish = note});
    trainer->tasks.push_back({.key = "6", .validation = wait(2), .onFinish = note});
    trainer->Start();

    std::string shown;
    while (The<Clock>().Time() < 8) {
        game.Frames();
        // Each string ends with the empty one, so frames without a hint add nothing, and a hint
        // that stays is noted once.
        if (!shown.ends_with(HintKey()))
            shown += HintKey();
    }
    trainer.reset();
    // Step 6 would have ended at about 9.2 s, so this is long enough to show that its `onFinish`
    // no longer runs.
    game.Seconds(3);
    CHECK(shown == "36");
    CHECK(heard == "1 1 4 7 ");
    CHECK(!The<Scene>().Get<FightTutorialRenderSettings>());
}

TEST_CASE("the first lesson has two lanes and an enemy that sleeps until the player has learnt to gather") {
    Lesson game(1, {"troop1"});
    CHECK(game.mode->player1->View.PlacesSpawnZone1.size() == 2);
    REQUIRE(game.Asks("1"));
    REQUIRE(game.Asks("3"));
    // The enemy's houses send nobody and its AI sleeps, so it has nothing on the field however
    // long the player takes.
    game.Seconds(8);
    CHECK(game.Enemies() == 0);

    game.Send("troop1", 0.75f);
    REQUIRE(game.Asks("2"));
    REQUIRE(game.Enemies() == 1);
    CHECK(ViewBattlefield::Troops(Side::Second).at(0)->Transform()->Position().x == doctest::Approx(0.75));

    game.Gather();
    // The hint closes in 2 s and a pause of 3 s follows, so the AI is awake after about 5 s. At
    // that moment the player has one squad, too few for the scripted answer.
    game.Seconds(6);
    game.mode->Pause();
    game.mode->Resume();
    game.Send("troop1", -0.75f);
    const float gathered = game.mode->player2->StatisticsFight.resourceCollect;
    game.Seconds(14);
    // Two squads of the player are also too few for the later answer, which asks for three, so the
    // further squads come from the AI itself.
    CHECK(game.Enemies() > 1);
    CHECK(game.mode->player2->StatisticsFight.resourceCollect == gathered);
}

TEST_CASE(
    "the second lesson holds all squads while the player gathers, and asks for the legion if he has it") {
    for (const bool hasLegion : {true, false}) {
        Lesson game(2, hasLegion ? std::vector<std::string>{"troop1", "troop2"}
                                 : std::vector<std::string>{"troop1"});
        REQUIRE(game.Asks("1"));
        game.Send("troop1", -0.75f);
        REQUIRE(game.Asks("2"));
        const auto marching = [] {
            return std::ranges::count_if(ViewBattlefield::Troops(),
                                         [](auto troop) { return troop->IsActive(); });
        };
        game.mode->player1->People->Counter.Increase(100);
        // The same squad can be bought in another lane right afterwards, so it is the place and
        // not the price that refuses this one.
        CHECK_FALSE(game.mode->player1->BuyTroop("troop1", {-0.75f, 0.2f, -3}));
        game.Send("troop1", 0.75f);
        // Bought while the side is held, this squad must stand still as well, and set off with the
        // rest.
        const auto late = game.mode->player1->Builder->Troops().back();
        const float landing = late->Transform()->Position().z;
        game.Seconds(3);
        CHECK(marching() == 0);
        CHECK(late->Transform()->Position().z == landing);

        game.Gather();
        game.Seconds(5);
        // Two squads of the player and two of the enemy, one from the middle and one from the
        // flank.
        CHECK(marching() >= 4);
        CHECK(late->Transform()->Position().z > landing + 1);
        CHECK(HintKey() == (hasLegion ? "3" : ""));
        if (hasLegion)
            game.Send("troop2", 2.25f);
        // Two seconds for the hint to close and two moves of 0.7 s each fit in here, which brings
        // the enemy to four squads.
        game.Seconds(5);
        CHECK(game.Enemies() >= 4);
    }
}

TEST_CASE("who does nothing in a lesson is waited for, and loses no house") {
    for (const int stage : {1, 2}) {
        CAPTURE(stage);
        Lesson game(stage, {"troop1"});
        // The first lesson opens with a hint that shows for a fixed time, so there the drag is
        // asked for under another key.
        const char* drag = stage == 1 ? "3" : "1";
        REQUIRE(game.Asks(drag));
        const float left = game.mode->battleTimer->LeftSeconds();
        game.Seconds(30);
        CHECK(HintKey() == drag);
        CHECK(game.mode->battleTimer->LeftSeconds() == left);
        // In the second lesson the enemy's squad has been halted half-way, near z = 0; in the
        // first there is none yet. `Approx` adds a scale of one, so the tolerance around zero is
        // about 0.1.
        for (const auto& squad : game.mode->player2->Builder->Troops())
            CHECK(squad->Transform()->Position().z == doctest::Approx(0).epsilon(0.1));

        game.Send("troop1", -0.75f);
        REQUIRE(game.Asks("2"));
        // The clock runs between the two waits, while the first hint closes.
        CHECK(game.mode->battleTimer->LeftSeconds() < left);
        game.Gather();
        game.Seconds(6);
        CHECK(std::ranges::all_of(ViewBattlefield::Troops(), [](auto troop) { return troop->IsActive(); }));
        CHECK(!ViewBattlefield::Troops(Side::Second).empty());
    }
}

TEST_CASE("whoever hoards people is shown the drag once the lesson has no more to say, and not before") {
    Lesson game(2, {"troop1"});
    const auto drags = [&] {
        const auto& card = game.mode->player1->Builder->Render()->Slots().front();
        return card->Transform()->Find("Hint")->Get<Animator>()->StateName() == "show";
    };
    REQUIRE(game.Asks("1"));
    game.Send("troop1", -0.75f);
    REQUIRE(game.Asks("2"));
    game.Seconds(2);
    // He can pay for more than two squads, so it is not for want of people that the drag stays
    // away during the next 30 s.
    REQUIRE(game.mode->player1->People->Amount() > 2 * game.mode->player1->CostTroop("troop1"));
    CHECK_FALSE(game.Until(drags, 30));
    game.Gather();
    CHECK(game.Until(drags, 20));
}

TEST_CASE("the script of a lesson ends with its battle") {
    for (const bool fieldGoes : {false, true}) {
        Lesson game(2, {"troop1", "troop2"});
        game.Send("troop1", -0.75f);
        REQUIRE(game.Asks("2"));
        game.Gather();
        // Just short of the 2 s that the hint needs to close, so the battle is decided before the
        // step that releases the squads.
        game.Seconds(1.9);
        game.mode->Decide(fieldGoes ? Verdict::FAIL : Verdict::DRAW);
        CHECK(game.Enemies() == 1);
        if (fieldGoes)
            game.Clear();
        // Had the script gone on, the squads would be marching by now and a second one of the
        // enemy would be on its way.
        game.Seconds(2);
        CHECK(ViewBattlefield::Troops(Side::Second).size() <= 1);
        CHECK(HintKey().empty());
        CHECK(std::ranges::none_of(ViewBattlefield::Troops(), [](auto troop) { return troop->IsActive(); }));
    }
}

TEST_CASE("every hint fits in both languages, and lets all touches through") {
    TestBattle game;
    const auto settings = game.field->Get<BattleTroopsModeRenderSettings>();
    for (const char* language : {"English", "Russian"})
        for (const int lesson : {1, 2}) {
            The<Localization>().SetLanguage(language);
            const auto overlay = Make<FightTutorialRender>(settings->LessonOverlay(lesson));
            // The keys are opened together, without closing one before the next. An overlay
            // ignores a key it lacks, so one list serves both lessons.
            for (const char* key : {"1", "2", "3", "6", "7"})
                overlay->CreateTip(key);
            game.Seconds(0.5);
            CHECK(TextFaults().empty());
            const auto hit = Picking::At(ScriptedFinger::PixelOf(*overlay->Root()->FindBelow("Speech"))).node;
            // The touch may land on something beneath the bubble or on nothing, but not on the
            // overlay.
            CHECK(!(hit && hit->IsWithin(*overlay->Root())));
        }
}

TEST_CASE("a script can wait for a squad to fall, and find room beside one") {
    TestBattle game;
    game.Begin();
    const auto squad = game.Post(Side::Second, "troop1", 0, 0);
    const Bounds strip{{0, 0, 0}, {2, 1, 1}};
    const auto room = LessonSteps::FindEmptyZoneForAttack({0, 0, 0}, Math::right, strip, Vec3(0.5f));
    REQUIRE(room);
    // The box has a half width of 0.5 and moves by 0.15, so it stops up to 0.15 past the first
    // free place; 0.575 is the half width plus half a stride.
    CHECK(room->x == doctest::Approx(squad->WalkSize().Max().x + 0.575).epsilon(0.05));
    // A half width of 2 gives strides of 0.6. The last centre within the strip is 1.8, where the
    // box still reaches back to -0.2 and so covers the squad; 2.4 is outside.
    CHECK(!LessonSteps::FindEmptyZoneForAttack({0, 0, 0}, Math::right, strip, Vec3(2)));

    LessonSteps steps(game.mode);
    const Task fallen = StartTask(steps.ValidDestroyShip(1, Side::Second));
    game.Frames(3);
    CHECK(fallen->Running());
    squad->Die();
    game.Frames(2);
    CHECK(fallen->Finished());
}

TEST_CASE("a script can send several squads for either side, side by side, and hold them") {
    for (const Side side : {Side::First, Side::Second}) {
        TestBattle game;
        game.SetUp();
        LessonSteps steps(game.mode);
        const Task sending = StartTask(steps.MakeBuildTroop("troop1", side, {3, 0, 0}, 2, true));
        REQUIRE(game.Until([&] { return sending->Finished(); }));
        std::vector<float> lanes;
        for (const auto& squad : game.mode->PlayerOf(side).Builder->Troops()) {
            lanes.push_back(squad->Transform()->Position().x);
            CHECK(!squad->IsActive());
        }
        // The second squad goes to the lane next to the first, not back to the requested x.
        CHECK(lanes == std::vector{2.25f, 0.75f});
        CHECK(game.mode->BuiltBy(Opponent(side)) == 0);
    }
}
