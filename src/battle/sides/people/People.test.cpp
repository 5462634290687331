/*
 * Plays a small colony through seconds of game time, and checks how people appear, are taken and
 * reach the counter. `Village` wires houses, source, counter and collector together with
 * production running, while a test activates the collector itself if it needs one. Where further
 * people would blur the count, the generator is stopped once the item is there.
 */
#include "battle/sides/people/People.h"

#include "battle/sides/people/ColonySourcePeople.h"
#include "battle/sides/people/OrvikCollectorPeople.h"
#include "battle/sides/people/PeopleCounter.h"
#include "battle/sides/people/views/OverlookedHint.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Scene.h"
#include "engine/text/Wording.h"
#include "testing/ColonyField.h"

#include <doctest/doctest.h>

namespace {

/// A colony that produces, and the empty counter of its side.
struct Village : ColonyField {
    Owned<BuildingsManager> houses;
    Owned<ColonySourcePeople> source;
    Owned<PeopleCounter> counter;
    Owned<OrvikCollectorPeople> collector;

    // The houses come first, because `Activate` of the source looks up the buildings that exist by
    // then. A `change` adapts the data of the table before the source gets it.
    explicit Village(int houseCount = 3, SourcePeopleData (*change)(SourcePeopleData) = nullptr)
        : houses(Houses(houseCount)),
          source(Make<ColonySourcePeople>(colony->Find("Buildings"),
                                          change ? change(SideTables::People()) : SideTables::People())) {
        auto data = SideTables::Player().counterPeopleData;
        data.counterData = {0, 1000, 0};
        counter = Make<PeopleCounter>(Spawn("sides/people/Counter", The<Scene>().Find("Canvas")), data,
                                      Side::First);
        collector = Make<OrvikCollectorPeople>(CollectorPeopleData(), Side::First, counter);
        counter->Activate();
        source->Activate(Side::First);
        source->StartSpawnGenerator(Side::First);
    }

    static size_t Waiting() { return People::Waiting(Side::First).size(); }
    int Amount() const { return Math::Truncate(counter->Amount()); }
    Ref<People> NextItem() {
        REQUIRE(Until([] { return Waiting() > 0; }));
        return People::Waiting(Side::First).front();
    }
};

} // namespace

TEST_CASE("tapped people fly to the counter, and count once when they are there") {
    Village game;
    // Measuring starts before the item appears, since only items registered afterwards are counted
    // as taken.
    game.collector->Activate(true);
    const auto item = game.NextItem();
    game.source->StopSpawnGenerator();

    game.FingerDown(item->Transform());
    CHECK(item->CurrentState.Get() == People::State::Taked);
    CHECK(The<Scene>().Find("Gain(Clone)")->Get<Wording>()->Text() == "+10");
    game.FingerUp();
    item->Take();
    // The tokens are still under way, so the tap does not show yet. Later 10 arrive and not 20, as
    // the second `Take` pays nothing.
    CHECK(game.Amount() == 0);

    game.Seconds(1);
    CHECK(game.Amount() == 10);
    CHECK(game.counter->Transform()->FindBelow("Current")->Get<Wording>()->Text() == "10");
    CHECK(game.collector->TotalTakedResource == 1);
    CHECK(game.collector->TotalCollectPeople == doctest::Approx(10));
}

TEST_CASE("people notice the pointer over them, and can be taken meanwhile") {
    Village game;
    const auto item = game.NextItem();
    game.source->StopSpawnGenerator();
    const auto comesTo = [&](const char* state) {
        return game.Until([&] { return item->Transform()->Get<Animator>()->StateName() == state; }, 1);
    };

    game.FingerTo(item->Transform());
    CHECK(comesTo("Noticed"));
    game.FingerTo({0, 0});
    CHECK(comesTo("Wait"));
    game.FingerTo(item->Transform(), 0.2);
    game.Click(item->Transform());
    CHECK(comesTo("Taken"));
}

TEST_CASE("people who are overlooked go home, and count once when they come again") {
    Village game;
    game.collector->Activate(true);
    const auto item = game.NextItem();
    game.source->StopSpawnGenerator();
    game.Seconds(12.1);
    CHECK(game.Waiting() == 0);
    // Its time is over, so this pays nothing, and the sum at the end stays 10.
    item->Take();

    game.source->StartSpawnGenerator(Side::First);
    // The same object appears again. Its old `onTake` handler was cleared when it left, so the
    // take below counts 1 and not 2.
    REQUIRE(game.NextItem() == item);
    item->Take();
    game.Seconds(1);
    CHECK(game.Amount() == 10);
    CHECK(game.collector->TotalTakedResource == 1);
}

TEST_CASE("how many people wait depends on the houses") {
    const auto patient = [](SourcePeopleData data) {
        data.peopleData.timeLife = 1000;
        data.countResourceSpawnPerSecond = 1000;
        return data;
    };
    // Each house adds one to a base of 7, as in 4 + 7 = 11 and 2 + 7 = 9, but without houses
    // nobody comes.
    for (const auto [houses, most] : {std::pair{4, 11u}, {3, 10u}, {2, 9u}, {0, 0u}}) {
        Village game(houses, patient);
        game.step = 0.1;
        // Two houses send one at a time after slumps of 3 seconds, so 40 seconds have room for
        // about 13, enough to reach the 9.
        game.Seconds(40);
        CHECK(game.Waiting() == most);
    }
}

TEST_CASE("a colony that has lost one of three houses produces less, also when it is taken back") {
    Village game;
    game.Seconds(5.2);
    CHECK(game.Waiting() == 2);
    game.houses->Buildings()[0]->Capture(Side::Second, 1000);
    game.houses->Buildings()[0]->Capture(Side::First, 1000);
    // The lost source stays lost, so two are left. Their slumps end near 8.2 and 11.2 seconds, and
    // the next would end past 12.2, so two more people join the first two.
    game.Seconds(7);
    CHECK(game.Waiting() == 4);
}

TEST_CASE("the collector takes all that is produced, but not while it is paused") {
    for (const bool pooling : {true, false}) {
        // The plus makes the lambda a plain function pointer, which the conditional can pair with
        // `nullptr`.
        Village game(
            3, pooling ? nullptr : +[](SourcePeopleData data) {
                data.poolingPeople = false;
                data.peopleData.takeEffectDuration = 0.1f; // gone before its tokens arrive
                return data;
            });
        game.collector->Activate(false);
        game.collector->Pause(4);
        game.Seconds(3.9);
        CHECK(game.Waiting() == 2);

        game.Seconds(6.5);
        game.source->StopSpawnGenerator();
        game.Seconds(4);
        CHECK(game.Amount() == (pooling ? 50 : 25));
    }
}

TEST_CASE("tokens wait while their counter is off, and end with it or with their colony") {
    Village game;
    game.NextItem()->Take();
    game.Frames(5);
    game.counter->Deactivate();
    game.Seconds(1);
    CHECK(game.Amount() == 0);
    game.counter->Activate();

    // doctest runs the whole test anew for each subcase, so every ending starts from a fresh
    // village. Only the resumed one expects its 10 people.
    int arrived = 0;
    SUBCASE("resumed") {
        arrived = 10;
    }
    SUBCASE("counter let go") {
        game.counter.reset();
    }
    SUBCASE("colony let go") {
        game.source.reset();
        CHECK(game.Waiting() == 0);
    }
    game.Seconds(1);
    // The counter is null after its own subcase, so it is tested before the amount is asked.
    CHECK((!game.counter || game.Amount() == arrived));
    CHECK_FALSE(The<Scene>().Find("Token(Clone)"));
}

TEST_CASE("one hand at a time points at those who have waited for long, and at everybody once") {
    HeadlessGame game;
    std::vector<Ref<OverlookedHint>> hints;
    for (int i = 0; i < 3; ++i)
        hints.push_back(game.Spawn("sides/people/ItemOwn")->GetInChildren<OverlookedHint>());
    for (int frame = 0; frame < 600; ++frame) { // while another hand teaches
        game.Frames();
        for (const auto& hint : hints)
            hint->Rest();
        REQUIRE(!hints[0]->GetNode().Get<ClipPlayer>()->IsPlaying());
    }
    std::string pointing;
    for (int frame = 0; frame < 600; ++frame) {
        game.Frames();
        std::string now;
        for (size_t i = 0; i < hints.size(); ++i)
            if (hints[i]->GetNode().Get<ClipPlayer>()->IsPlaying())
                now += std::to_string(i);
        // A hand that plays on for many frames adds its digit once, while a second turn of the
        // first after the others would give 0120.
        if (!now.empty() && !pointing.ends_with(now))
            pointing += now;
    }
    CHECK(pointing == "012");
}
