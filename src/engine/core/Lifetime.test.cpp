/*
 * Checks what becomes of objects, handlers and globals when something ends while it is still in
 * use. Several cases share the small `Squad`, which raises an event and then reads its own field.
 * Strings and lists record the order of calls.
 */
#include "engine/core/Globals.h"
#include "engine/core/Owned.h"
#include "engine/core/Reactive.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

namespace {

struct IFighter {
    virtual ~IFighter() = default;
    virtual int Strength() const = 0;
};

struct Squad : IFighter, Tracked {
    Event<> onDied;
    int strength = 7;

    int Strength() const override { return strength; }
    int Die() {
        onDied.Raise();
        return strength;
    }
};

} // namespace

TEST_CASE("a handler may let go of the object that calls it") {
    Tracked battle;
    auto squad = Make<Squad>();
    const Ref<IFighter> watcher = squad;
    squad->onDied.Add(battle, [&] { squad.reset(); });

    CHECK(watcher->Strength() == 7);
    // The handler resets the owner in the middle of this call, yet `Die` can still read
    // `strength`, because the memory stays until `FreeEnded`.
    CHECK(squad->Die() == 7);
    CHECK_FALSE(watcher);
    FreeEnded();
    CHECK_THROWS_AS(watcher->Strength(), Absent);
}

TEST_CASE("an interface leads back to its object, also through an owner of the interface") {
    const Owned<IFighter> fighter = Make<Squad>();
    const Ref<IFighter> ref = fighter.get();
    const Tracked stranger;
    // The second round can be answered from the table that `As` keeps, also where the answer is
    // no.
    for (int remembered = 0; remembered < 2; ++remembered) {
        CHECK(ref.As<Squad>()->strength == 7);
        CHECK(As<IFighter>(ref.Body()) == fighter.get());
        CHECK(As<IFighter>(&stranger) == nullptr);
    }
}

TEST_CASE("a raise works on the list as it was, without those whose owner is gone") {
    Tracked owner;
    auto mortal = Make<Squad>();
    Event<int> event;
    std::string calls;
    event.Add(owner, [&](int) {
        calls += 'a';
        mortal.reset();
        event.Set(owner, [&](int) { calls += 'n'; });
    });
    event.Add(*mortal, [&](int) { calls += 'm'; });
    event.Add(owner, [&](int) { calls += 'b'; });

    event.Raise(1);
    event.Raise(2);
    // The first raise gives a and b: the owner of m is gone, while b runs from the old list. The
    // second finds only n.
    CHECK(calls == "abn");
}

TEST_CASE("a handler that throws is logged and the next runs; one whose owner ended meanwhile is silent") {
    Tracked owner;
    auto mortal = Make<Squad>();
    Event<> event;
    bool reached = false;
    event.Add(owner, [] { Ref<Squad>()->Die(); });
    event.Add(*mortal, [&] {
        mortal.reset();
        mortal->Die();
    });
    const int last = event.Add(owner, [&] { reached = true; });
    event.Raise();
    CHECK(reached);
    // Both throwing handlers use a `Squad` that is not there, but the owner of the second has
    // ended, so only the first is logged.
    CHECK(TakeErrors("Squad that was used is not set") == 1);

    event.Remove(last);
    CHECK(event.Any());
    event.RemoveAllOf(owner);
    CHECK_FALSE(event.Any());
}

TEST_CASE("a reactive value tells at once, on a change and when forced, always as it is now") {
    Tracked owner;
    Reactive<int> health = 5;
    std::vector<int> seen;
    health.Subscribe(owner, [&](int now) { health = std::max(now, 0); });
    const int id = health.Subscribe(owner, [&](int now) { seen.push_back(now); });
    health = 5;
    health.Force(5);
    health = -3;
    // One 5 on subscribing, none for the equal value, one when forced. For -3 the first handler
    // sets 0, which tells 0 at once, and the outer round then tells the current 0 again.
    CHECK(seen == std::vector{5, 5, 0, 0});
    health.Remove(id);
    health = 1;
    CHECK(seen.size() == 4);
}

TEST_CASE("globals are made on first use and end youngest first") {
    static std::string ends;
    struct Old {
        ~Old() { ends += "old"; }
    };
    struct Young {
        Young() { The<Old>(); }
        ~Young() { ends += "young "; }
    };
    // `IFighter` is abstract, so it cannot be made on first use.
    CHECK_THROWS_AS(The<IFighter>(), Absent);
    Provide<IFighter, Squad>().strength = 2;
    CHECK(The<IFighter>().Strength() == The<Squad>().strength);

    The<Young>();
    ResetGlobals();
    // The constructor of `Young` asks for `Old`, so `Old` is registered first and ends last.
    CHECK(ends == "young old");
    CHECK(TheIfAny<IFighter>() == nullptr);
}
