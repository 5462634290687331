/*
 * Checks the state machine and the child states by letting every state write into a shared diary,
 * then comparing that text with the expected order of calls. A `Room` writes `+`, `-` or `v`
 * before its letter when it enters, leaves or leaves down, and the bare letter when it updates.
 * States that must stay untouched write to a second diary, which has to end up empty.
 */
#include "foundation/fsm/StateBase.h"

#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

// The letter is a template argument so that each room is a type of its own; the machine tells
// states apart by type alone.
template <char name> struct Room : StateBase {
    std::string& diary;
    bool leavesAtOnce = false;

    explicit Room(std::string& diary, bool leavesAtOnce = false) : diary(diary), leavesAtOnce(leavesAtOnce) {}

    void OnEnter() override {
        StateBase::OnEnter();
        diary += {'+', name};
        // Imitates a state that ends itself while it is still being entered.
        if (leavesAtOnce)
            OnLeave();
    }
    void Update() override {
        StateBase::Update();
        diary += name;
    }
    void OnLeave() override {
        // Written ahead of the base call, so `-A` precedes the mark of the leave callback.
        diary += {'-', name};
        StateBase::OnLeave();
    }
    void OnLeaveDown() override { diary += {'v', name}; }
};

using A = Room<'A'>;
using B = Room<'B'>;
// Derives from `A` and is added first, so a lookup that accepted derived types would pick it and
// write to `other`.
struct Annex : A {
    using A::A;
};

} // namespace

TEST_CASE("a machine switches by the exact type, to the first state of that type") {
    HeadlessGame game;
    std::string diary, other;
    StateBaseController machine;
    machine.AddState(Make<Annex>(other));
    machine.AddState(Make<A>(diary));
    machine.AddState(Make<A>(other));
    machine.AddState(Make<B>(diary));

    const auto a = machine.SetState<A>();
    // `A` is current already, so this adds neither a leave nor a second enter.
    machine.SetState<A>();
    machine.Update();
    machine.SetState<B>();
    CHECK(diary == "+AA-A+B");
    CHECK(a->StatusState() == StateBase::Status::Leaving);

    diary.clear();
    // Going up enters `A` without a word to `B`; going down then tells `A` by `OnLeaveDown` alone.
    machine.SetUpState<A>();
    machine.SetDownState<B>();
    CHECK(diary == "+AvA+B");
    CHECK(other.empty());

    CHECK_THROWS(machine.SetState<Room<'C'>>());
    // The lookup fails before anything is left, so `B` is still the entered state.
    CHECK(machine.State()->StatusState() == StateBase::Status::Entered);
    CHECK_THROWS(machine.RunCommand(1));

    machine.State()->ToState(Make<Room<'C'>>(diary));
    CHECK(machine.IsState<Room<'C'>>());
}

TEST_CASE("child states") {
    HeadlessGame game;
    std::string diary;
    Room<'P'> parent(diary);
    const auto note = [&](char mark) { return [&diary, mark] { diary += mark; }; };

    SUBCASE("one that is replaced leaves first, and its caller is told once") {
        const auto kept = Make<A>(diary);
        parent.RunChildState(kept, note('!'));
        parent.Update();
        parent.RunChildState(Make<B>(diary));
        // The child updates before its parent writes, hence `AP`.
        CHECK(diary == "+AAP-A!+B");
        CHECK(kept->StatusState() == StateBase::Status::Leaved);

        parent.StopChildState<A>();
        CHECK(parent.IsChildState<B>());
        parent.StopChildState();
        CHECK_FALSE(parent.ChildState());
    }
    SUBCASE("one that leaves while it enters never counts as started") {
        CHECK_FALSE(parent.RunChildStateAsync(Make<A>(diary, true), note('>'), note('!')));
        // No `>`: the start callback is held back because the child was gone once its enter
        // returned.
        CHECK(diary == "+A-A!");
        CHECK_FALSE(parent.ChildState());
    }
    SUBCASE("the next may be started by the news that the last has left") {
        // The callback starts `B` while `A` is still being stopped, and that stop must not clear
        // the new child.
        parent.RunChildState(Make<A>(diary), [&] { parent.RunChildState(Make<B>(diary)); });
        parent.StopChildState();
        CHECK(parent.IsChildState<B>());
    }
    SUBCASE("the unhurried change waits for the old one, which is not told to leave") {
        parent.RunChildState(Make<A>(diary), note('!'));
        const auto leaving = parent.RunChildStateAsync(Make<B>(diary), note('>'));
        CHECK(parent.IsChildState<A>());
        REQUIRE(game.Until([&] { return !leaving; }));
        CHECK(diary == "+A+B>");
    }
}
