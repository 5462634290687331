/*
 * Keeps one small JSON record of wins per kind in the settings, along with the gathering speed.
 * Nothing is cached: each change reads the record, alters it and writes it back.
 */
#include "progression/difficulty/CircleCounter.h"

#include "engine/core/Globals.h"
#include "platform/storage/Settings.h"

namespace {

constexpr int mostWins = 2;

std::string KeyOf(const std::string& kind) {
    return "CircleComplexy_" + kind;
}

} // namespace

CircleCounter::CircleCounter(std::vector<std::string> kinds, float speedBeforeAnyBattle)
    : countedKinds(std::move(kinds)), speedBeforeAnyBattle(speedBeforeAnyBattle) {
    // Walks the member, since the parameter has been moved from.
    for (const auto& kind : countedKinds)
        Create(kind);
}

float CircleCounter::SpeedCollectResourceUser() const {
    return The<Settings>().GetFloat(speedKey, speedBeforeAnyBattle);
}

void CircleCounter::SetSpeedCollectResourceUser(float seconds) {
    The<Settings>().SetFloat(speedKey, seconds);
}

std::optional<CircleComplexy> CircleCounter::Stored(const std::string& kindShip) {
    return FromSmallJson<CircleComplexy>(The<Settings>().GetText(KeyOf(kindShip)));
}

void CircleCounter::Store(const std::string& kindShip, const CircleComplexy& circle) {
    The<Settings>().SetText(KeyOf(kindShip), ToSmallJson(circle));
}

void CircleCounter::Create(const std::string& kindShip) {
    // A record that can be read is left alone, so counts survive a restart.
    if (!Stored(kindShip))
        Store(kindShip, {});
}

void CircleCounter::Save(const std::string& kindShip) {
    auto circle = Stored(kindShip).value_or(CircleComplexy());
    // Pointers let one loop raise all five fields in place. A field at 2 stays there, so a third
    // win changes nothing.
    for (int* wins : {&circle.attackWins, &circle.speedWins, &circle.rotateWins, &circle.defenceWins,
                      &circle.capturedWins})
        if (*wins < mostWins)
            ++*wins;
    Store(kindShip, circle);
}

void CircleCounter::SaveWin() {
    for (const auto& kind : countedKinds)
        Save(kind);
}

void CircleCounter::Clear() {
    // The speed has a key of its own and stays.
    for (const auto& kind : countedKinds)
        The<Settings>().Delete(KeyOf(kind));
}
