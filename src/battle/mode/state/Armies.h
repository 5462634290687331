#pragma once

#include "battle/mode/BattleSetup.h"
#include "battle/mode/BattleTroopsModeData.h"

/// Turns the records of two players into what a troop battle is built from.
namespace Armies {

/// The top of the stored difficulty: from the step below it on, the enemy has all the ranks of the army that
/// the player last won with.
constexpr int topStep = 12;

/// Both armies and both colonies of an ordinary battle; the lower `step`, the more ranks the enemy loses.
void Muster(const CommanderInfo& player, CommanderInfo& enemy, int step, BattleTroopsModeData& tuning,
            BattleSetup& setup);
/// The same for the lesson 1 or 2. The enemy's record is cut down to militia.
void MusterForLesson(const CommanderInfo& player, CommanderInfo& enemy, int lesson,
                     BattleTroopsModeData& tuning, BattleSetup& setup);

/// The three houses that every colony has.
std::vector<BuildingPlace> ThreeHouses();

} // namespace Armies
