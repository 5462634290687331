#pragma once

#include "battle/mode/BattleSetup.h"
#include "battle/mode/BattleTroopsModeData.h"
#include "player/profile/CommanderInfo.h"

/// Turns the records of two players into what a troop battle is built from.
namespace Armies {

/// The player's army and both colonies of an ordinary battle. The enemy's army comes from its `Difficulty`.
void Muster(const CommanderInfo& player, CommanderInfo& enemy, BattleTroopsModeData& tuning,
            BattleSetup& setup);
/// Both armies and both colonies of the lesson 1 or 2. The enemy's record is cut down to militia.
void MusterForLesson(const CommanderInfo& player, CommanderInfo& enemy, int lesson,
                     BattleTroopsModeData& tuning, BattleSetup& setup);

/// The three houses that every colony has.
std::vector<BuildingPlace> ThreeHouses();

} // namespace Armies
