/*
 * Keeps the player's last winning army in the settings, copies it to the enemy, and weakens the
 * copy after repeated defeats. The gathering speed is read and written under the key that the
 * circle counters use too.
 */
#include "progression/difficulty/BalanceTroopManager.h"

#include "engine/core/Globals.h"
#include "engine/core/Random.h"
#include "engine/core/Strings.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"
#include "player/TroopKind.h"
#include "progression/difficulty/CircleComplexyManager.h"

namespace BalanceTroopManager {
namespace {

constexpr auto lastUnitsKey = "LastUnitsP1";
// "attack" and "explosion" are one slot, which is so drawn twice as often.
constexpr std::array slots{"speed",   "rotate",    "attack", "captured",
                           "defence", "explosion", "reload", "armor"};

} // namespace

void SaveLastUnitsToPref(const Units& unitsP1, bool win) {
    if (win)
        The<Settings>().SetText(lastUnitsKey, ToJson(unitsP1));
}

void CopyPreviousRanksUnits(const Units& currentUnitsP1, Units& unitsP2) {
    auto stored = FromJson<Units>(The<Settings>().GetText(lastUnitsKey)).value_or(Units());
    // Units of unknown kinds are dropped first, so a list of nothing else counts as empty and the
    // present army steps in.
    std::erase_if(stored, [](const auto& unit) { return TroopKind::IndexOf(Strings::ToLower(unit.id)) < 0; });
    unitsP2 = stored.empty() ? currentUnitsP1 : stored;
}

void Complexity(const Units&, Units& unitsP2, int sequenceDefeat) {
    if (sequenceDefeat < 2 || unitsP2.empty())
        return;
    auto random = The<Random>().Fork(The<Clock>().Frame());
    // Three defeats make three draws. A draw that meets a missing slot or one at rank 0 is spent
    // without effect, so no rank falls below 0.
    for (int loss = 0; loss < sequenceDefeat; ++loss) {
        auto& unit = random.Pick(unitsP2);
        if (auto* slot = unit.GetSlot(random.Pick(slots)); slot && slot->currentRank > 0)
            --slot->currentRank;
    }
}

float SpeedCollectResourceUser() {
    return The<Settings>().GetFloat(CircleComplexyManager::speedKey);
}

void SetSpeedCollectResourceUser(float seconds) {
    The<Settings>().SetFloat(CircleComplexyManager::speedKey, seconds);
}

} // namespace BalanceTroopManager
