#pragma once

#include "engine/core/Tracked.h"

/// Logs the exception that is being handled. `Absent` is passed over when the owner has ended meanwhile.
void ReportFailure(const Tracked* owner, bool ownerEnded);

/// A border between the engine and game code: what `call` throws is logged, and the caller goes on.
template <class Call> void Guarded(const Watch& owner, Call&& call) {
    try {
        call();
    } catch (...) {
        ReportFailure(owner.Target(), owner.Lost());
    }
}

/// For an owner whose memory outlasts the call: a node, a component, anything `Owned`.
template <class Call> void Guarded(const Tracked& owner, Call&& call) {
    try {
        call();
    } catch (...) {
        ReportFailure(&owner, owner.Ended());
    }
}

/// One turn of one of the engine's loops: a guarded call, after which the dead are freed.
template <class Owner, class Call> void TakeTurn(const Owner& owner, Call&& call) {
    Guarded(owner, call);
    FreeEnded();
}
