/*
 * Runs a burn as a coroutine on the game clock: it calls the damage callback once per interval
 * until an end time that AddFire moves back.
 */
#include "battle/troops/damage/Fire.h"

#include "engine/core/Globals.h"

void Fire::Activate(Callback damage, Callback finish) {
    onDamage = std::move(damage);
    onFinish = std::move(finish);
    Activate();
}

void Fire::Activate() {
    isActive = true;
    burning = StartTask(Burn());
}

void Fire::AddFire() {
    endsAt = The<Clock>().Now(Clock::Kind::Game) + data.durationDamage;
}

void Fire::Deactivate() {
    isActive = false;
    burning.reset();
}

Routine Fire::Burn() {
    AddFire();
    // The end is checked before the wait, so a duration of 1 with intervals of 0.4 gives doses at
    // 0.4, 0.8 and 1.2.
    while (!The<Clock>().Reached(Clock::Kind::Game, endsAt)) {
        co_await GameSeconds(data.intervalDamage);
        if (onDamage)
            onDamage();
        if (!isActive) // that dose was the unit's last
            co_return;
    }
    isActive = false;
    if (onFinish)
        onFinish();
}
