#include "player/quests/Keys.h"

#include "app/world/GameData.h"
#include "battle/mode/ResultBattle.h"
#include "platform/time/Clock.h"

namespace Quests {
namespace {

bool JustWon(ModeBattle mode) {
    return nullptr != The<GameData>().Messages.Get<ResultBattle>([&](const ResultBattle& result) {
        return result.mode == mode && result.verdict == Verdict::WIN;
    });
}

} // namespace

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
