/*
 * Serves turns one at a time from a single line that is looked at on Update. A new Turn joins the
 * line; Look drops those that are gone, then either lets the served one make way or, if nothing is
 * held or read, serves the next. Plain turns go before patient ones, and among equals the earliest
 * whose page is at rest. The line does not own its turns, so the end of a Turn's life is what
 * frees the place.
 */
#include "screens/turns/Turn.h"

#include "engine/core/Find.h"
#include "engine/core/Loop.h"
#include "engine/core/Reasons.h"
#include "engine/input/Input.h"
#include "engine/time/Waits.h"
#include "screens/registry/GameRegister.h"
#include "screens/turns/Reading.h"

namespace {

constexpr double secondsBetweenLooks = 0.1;
/// A window that has just been opened is not in view yet, and one that has just been closed still is.
constexpr double secondsBetweenTurns = 0.4;
/// Then a patient one makes way for another patient one too.
constexpr double secondsOfPatience = 15;

double Now() {
    return The<Clock>().Now(Clock::Kind::Unscaled);
}

class Line : public Tracked {
public:
    Reasons holds;

    Line() {
        The<Loop>().On(Phase::Update).Add(*this, [this] { Look(); });
    }

    void Join(const Turn& turn) { waiting.emplace_back(turn); }
    // The page is asked at the moment of the call, so a turn stops being served at once when its
    // page is left, before the next look.
    bool Serves(const Turn& turn) const { return served == &turn && IsAtRest(turn.page); }

private:
    void Look() {
        std::erase_if(waiting, [](const auto& turn) { return !turn; });
        // Lost means that a turn was served and is gone, unlike a plain null. The pause gives a
        // closing window time to leave the view.
        if (served.Lost()) {
            served = nullptr;
            nextLook = Now() + secondsBetweenTurns;
        }
        if ((!served && waiting.empty()) || !The<Clock>().Reached(Clock::Kind::Unscaled, nextLook))
            return;
        // What the player holds would be dropped unseen.
        if (The<Input>().ButtonHeld())
            return;
        nextLook = Now() + secondsBetweenLooks;
        // Whoever makes way has left the view by the next look.
        if (served)
            MakeWay();
        else if (!holds.Any() && !IsReading())
            ServeNext();
    }

    void ServeNext() {
        served = First(Turn::Manner::Plain);
        if (!served)
            served = First(Turn::Manner::Patient);
        // If nobody may come, served is null and nothing is erased, as Look has already dropped
        // the dead entries.
        std::erase(waiting, served);
        servedSince = Now();
    }

    void MakeWay() {
        // A turn whose page is not at rest makes way whatever its manner. On a resting page only a
        // patient one does, and only when something else is wanted.
        if (IsAtRest(served->page) && (served->manner == Turn::Manner::Plain || !IsWanted()))
            return;
        // It goes to the back, so two patient turns alternate.
        waiting.push_back(std::exchange(served, nullptr));
    }

    bool IsWanted() const {
        // Asks for windows and not for IsReading, because the served turn's own tip would count as
        // being read and send itself away.
        return IsWindowInView() || First(Turn::Manner::Plain) ||
               (Now() - servedSince > secondsOfPatience && First(Turn::Manner::Patient));
    }

    Ref<const Turn> First(Turn::Manner manner) const {
        const auto* first = FindIf(waiting, [&](const auto& turn) {
            return turn && turn->manner == manner && IsAtRest(turn->page);
        });
        return first ? *first : nullptr;
    }

    std::vector<Ref<const Turn>> waiting;
    Ref<const Turn> served;
    double servedSince = 0, nextLook = 0;
};

} // namespace

bool IsAtRest(Page page) {
    const auto pages = The<GameRegister>().Objects.Get<IPages>();
    return !pages || pages->IsAtRest(page);
}

Turn::Turn(Page page, Manner manner) : page(page), manner(manner) {
    The<Line>().Join(*this);
}

bool Turn::IsServed() const {
    return The<Line>().Serves(*this);
}

Routine Turn::Come() const {
    co_await Until([this] { return IsServed(); });
}

Owned<Tracked> HoldTurns() {
    return The<Line>().holds.Add();
}
