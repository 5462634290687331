/*
 * Advances the two win counters by looking among the game's messages for a won battle of the
 * matching mode.
 */
#include "player/quests/Keys.h"

#include "platform/time/Clock.h"
#include "player/GameData.h"
#include "player/fights/ResultBattle.h"

namespace Quests {
namespace {

bool JustWon(ModeBattle mode) {
    return nullptr != The<GameData>().Messages.Get<ResultBattle>([&](const ResultBattle& result) {
        return result.mode == mode && result.verdict == Verdict::WIN;
    });
}

} // namespace

// A counter grows by one per update at most; with `maxWins` 0 the key is done at once and counts
// nothing.
void KeyTurretMode::Update() {
    if (!IsDone() && JustWon(ModeBattle::Classic))
        ++currentWins;
}

void KeyTurretModeChest::Update() {
    if (IsDone())
        timeComplet = The<Clock>().UtcNow();
    else if (JustWon(ModeBattle::RotateTowerCannon))
        ++currentWins;
}

} // namespace Quests
