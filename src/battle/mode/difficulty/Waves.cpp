/*
 * Works out, second by second, how fast a colony makes people and by what factor the enemy
 * gathers. The object keeps no progress: the caller passes in the value in force and gets the next
 * one back.
 */
#include "battle/mode/difficulty/Waves.h"

#include <algorithm>

namespace {

constexpr float openingEnd = 20, middleEnd = 100, deadlockStart = 120;
constexpr float openingShare = 0.8f;

float StepFor(int advantage) {
    if (advantage > 0)
        return advantage >= 4 ? -0.05f : -0.025f;
    if (advantage < 0)
        return advantage <= -6 ? 0.05f : advantage <= -4 ? 0.025f : 0.01f;
    return 0;
}

} // namespace

Waves::Rules Waves::OnLand() {
    return {.endingShare = 0.85f,
            .swings = {{140, 1.4f}, {160, 1}, {180, 1.5f}, {200, 0.9f}, {250, 1.5f}},
            .lastSwing = 1.6f,
            .isDeadlock = [](Colony first, Colony second) {
                return first.standingWalls + first.lostHouses == second.standingWalls + second.lostHouses;
            }};
}

// The factor may fall to 70% of `top`, but not below 0.05: a `top` of 1 gives a minimum of 0.7.
Waves::Waves(float top, float startRate, Rules rules)
    : rules(std::move(rules)), top(top), minimal(std::max(top * 0.7f, 0.05f)), startRate(startRate) {}

float Waves::DeadlockShare(float elapsed) const {
    // The first span that has not ended is taken, so the swings must be sorted by time. On land,
    // second 150 falls under 160 and gives a share of 1.
    for (const auto& [until, share] : rules.swings)
        if (elapsed < until)
            return share;
    return rules.lastSwing;
}

float Waves::NextRate(float rate, float elapsed) const {
    // A rate below the start means that a calm phase is in force. A start rate of 2 thus gives 1.6
    // at first, 2 after second 20 and 1.7 after second 100.
    if (rate < startRate)
        return elapsed > openingEnd && elapsed < middleEnd ? startRate : rate;
    if (elapsed < openingEnd)
        return startRate * openingShare;
    return elapsed > middleEnd ? startRate * rules.endingShare : rate;
}

float Waves::NextFactor(float factor, float elapsed, Colony first, Colony second) const {
    if (elapsed > deadlockStart && rules.isDeadlock(first, second))
        return minimal * DeadlockShare(elapsed);
    // Positive when the second side is behind: three more houses lost and one wall fewer make 4,
    // and the factor drops by 0.05, which speeds up its gathering.
    const int advantage = second.lostHouses - first.lostHouses + first.standingWalls - second.standingWalls;
    const float step = StepFor(advantage);
    if (step > 0 ? factor < top : factor > minimal)
        factor += step;
    // A step can overshoot, and a deadlock can leave a factor above `top`, since 1.6 times a
    // minimum of 0.7 is 1.12.
    return std::max(std::min(factor, top), minimal);
}
