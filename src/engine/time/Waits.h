#pragma once

#include "engine/time/Routine.h"
#include "platform/time/Clock.h"

struct NextFrame final : Wait {
    bool Ready() override { return true; }
};

/// Ends on the first frame at or after the moment, the next one at the earliest.
class WaitSeconds final : public Wait {
public:
    WaitSeconds(Clock::Kind kind, double seconds) : kind(kind), seconds(seconds) {}
    bool Ready() override;
    void Hold() override;

private:
    bool Begin() override;

    Clock::Kind kind;
    double seconds;
    double due = 0;
};

/// Stands still while the game is paused.
inline WaitSeconds GameSeconds(double seconds) {
    return {Clock::Kind::Game, seconds};
}
inline WaitSeconds UnscaledSeconds(double seconds) {
    return {Clock::Kind::Unscaled, seconds};
}
inline WaitSeconds RealSeconds(double seconds) {
    return {Clock::Kind::Real, seconds};
}

/// Does not wait at all when the test holds already.
template <class Test> class Until final : public Wait {
public:
    explicit Until(Test test) : test(std::move(test)) {}
    bool Ready() override { return static_cast<bool>(test()); }

private:
    bool Begin() override { return !Ready(); }

    Test test;
};
