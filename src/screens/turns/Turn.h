#pragma once

#include "engine/core/Owned.h"
#include "engine/time/Routine.h"

/// What a lobby shows one at a time.
enum class Page { Any, Map, Village, Troops, Race };

/// A lobby, as `Turn` finds it in `GameRegister::Objects`. Without one every page is at rest.
class IPages {
public:
    /// Whether something may begin on that page: it is in view, and neither loads nor changes nor gives way
    /// to a battle.
    virtual bool IsAtRest(Page page) const = 0;

protected:
    ~IPages() = default;
};

bool IsAtRest(Page page);

/// A place in the line of all that opens or speaks without having been asked: offers, new troops, tips, the
/// king, outcomes on the map. First come, first served, one at a time, and never while the player reads
/// something else. Who waits for a page that is out of view holds up nobody.
///
///     const Turn turn(Page::Map);
///     co_await turn.Come();
///     co_await ShowChest(); // leaving the scope lets the next one come
class Turn : public Tracked {
public:
    /// A patient one stands until the player has done something. That may take him minutes, so it makes way
    /// for all others, and comes again after them.
    enum class Manner { Plain, Patient };

    const Page page;
    const Manner manner;

    explicit Turn(Page page = Page::Any, Manner manner = Manner::Plain);

    Routine Come() const;
    /// Since it has come. It is false again while a patient one makes way, and until the player is back on a
    /// page that he has left.
    bool IsServed() const;
};

/// While the answer is kept, nobody's turn begins. For whoever leads the player through several windows:
/// between two of them none may be in view for a moment.
[[nodiscard]] Owned<Tracked> HoldTurns();
