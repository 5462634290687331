/*
 * Keeps the start of a battle as ISO text and computes outcomes and losses from army sizes. The
 * two free functions change nothing themselves; the caller applies what they return.
 */
#include "lobby/hexmap/HexBattle.h"

#include "lobby/hexmap/views/BattleInfoPanelController.h"

namespace Orvik::Hexmap {

namespace {

constexpr float drawLossShare = 0.3f;
constexpr float leastVictoryChance = 0.375f, mostVictoryChance = 0.9f;
constexpr float drawChance = 0.25f;

int LossInDraw(int opponents) {
    return Math::RoundToInt(drawLossShare * float(opponents));
}

} // namespace

std::optional<DateTime> HexBattle::StartTime() const {
    return DateTime::ParseIso(battleStartTime, {});
}

void HexBattle::StampStart(DateTime start) {
    battleStartTime = start.ToFullIso({});
}

void HexBattle::Postpone(double seconds) {
    // A start that cannot be read stays as it is.
    if (const auto start = StartTime())
        StampStart(*start + TimeSpan::FromSeconds(seconds));
}

void HexBattle::Destroy() {
    endBattle = true;
    if (infoPanel)
        infoPanel->DeactivateOrDestroy();
}

BattleLosses LossesOf(BattleOutcome outcome, HexOwner attackingSide, int attackers, int defenders) {
    // With 20 attackers and 10 defenders the attacker loses 3 and the defender 6.
    if (outcome == BattleOutcome::Draw)
        return {LossInDraw(defenders), LossInDraw(attackers)};
    // Victory means that Red lost, whoever attacked. If Red attacks with 8 against 5 and the
    // outcome is Defeat, the attacker won and the defender's loss is 8, more than he has;
    // ApplyDamage caps it.
    const bool attackerWon = (outcome == BattleOutcome::Victory) == (attackingSide != HexOwner::Red);
    return attackerWon ? BattleLosses{.defender = attackers} : BattleLosses{.attacker = defenders};
}

BattleOutcome AutomaticOutcome(const HexBattle& battle, float scaleChanceVictory, float draw) {
    const float attackers = float(battle.attackerArmySize), all = attackers + float(battle.defenderArmySize);
    // Two empty armies give 0 instead of a division by zero. For 6 against 4 at scale 1 the share
    // is 0.6 and the chance 0.69: a draw below 0.69 wins, below 0.94 is a draw, and the rest is a
    // defeat.
    const float share = all > 0 ? attackers / all : 0;
    const float victoryChance =
        Math::Lerp(leastVictoryChance * scaleChanceVictory, mostVictoryChance * scaleChanceVictory, share);
    if (draw < victoryChance)
        return BattleOutcome::Victory;
    return draw < victoryChance + drawChance ? BattleOutcome::Draw : BattleOutcome::Defeat;
}

} // namespace Orvik::Hexmap
