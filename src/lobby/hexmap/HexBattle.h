#pragma once

#include "engine/core/Ref.h"
#include "engine/fields/Fields.h"
#include "lobby/hexmap/HexTypes.h"
#include "platform/time/DateTime.h"

namespace Orvik::Hexmap {

class BattleInfoPanelController;

/// An attack on a neighbouring cell. It lasts a fixed time by the calendar, also while the game is closed,
/// but waits for a game that rests.
struct HexBattle {
    int id = 0; ///< The lobby gives the same number to the fight that it starts for this battle.
    int attackerCellId = 0, defenderCellId = 0;
    int attackerArmySize = 0, defenderArmySize = 0; ///< When the battle began.
    BattleOutcome outcome = BattleOutcome::Draw;
    std::string battleStartTime;
    FIELDS(id, attackerCellId, defenderCellId, attackerArmySize, defenderArmySize, outcome, battleStartTime)

    Ref<BattleInfoPanelController> infoPanel;
    double endTime = 0;     ///< In game time.
    bool endBattle = false; ///< It has been reported as due, or settled.
    bool wasLed = false;    ///< By the player, who therefore has not watched it on the map.

    bool Involves(int cellId) const { return cellId == attackerCellId || cellId == defenderCellId; }
    /// None where it cannot be read.
    std::optional<DateTime> StartTime() const;
    void StampStart(DateTime start);
    /// The game stood still for so long.
    void Postpone(double seconds);
    /// Marks the battle as ended and removes its panel.
    void Destroy();
};

/// What a battle costs its two armies.
struct BattleLosses {
    int attacker = 0, defender = 0;
    bool operator==(const BattleLosses&) const = default;
};

/// The loser loses as many soldiers as the winner has, the winner none; in a draw each loses a share of the
/// other.
BattleLosses LossesOf(BattleOutcome outcome, HexOwner attackingSide, int attackers, int defenders);

/// The result of a battle that nobody fought, for a `draw` from 0 to 1.
BattleOutcome AutomaticOutcome(const HexBattle& battle, float scaleChanceVictory, float draw);

} // namespace Orvik::Hexmap
