#pragma once

#include "naval/meta/race/RaceRecord.h"

class Random;

/// The race for a chest without its view.
namespace Tessaron::RaceRules {

inline constexpr int mostRacers = 5;

/// Whether a stored list can be raced with: one player, a lane for everybody, and steps and dates that exist.
bool IsSound(const Racers& racers);

/// Goes on with a stored race. What lies ahead of the clock, which was set back since, counts as now.
void TakeUp(RaceRecord& record, Racers& racers, DateTime now);

/// The player, who comes last among the candidates, and those just above him, who get a lane and a skill. Up
/// to `countRace` candidates all race as they are.
Racers Pick(Racers candidates, int countRace, Random& random);

/// Lets the rivals fight the battles that they had time for until `now`. It stops at the first finisher.
void Simulate(Racers& racers, const RaceRecord& record, DateTime now, Random& random);

/// Books the player's battle and moves his entry to the end, which it answers. A win is one step.
Racer::Data BookBattle(Racers& racers, RaceRecord& record, bool won, float seconds);

/// The finishers by their time, then the others by their steps.
Racers FinishingOrder(Racers racers);

/// Sets the length of the next race from the player's battles or, while those are few, from the winner's
/// time.
void PlanNextRace(RaceRecord& record, const Racer::Data& winner);

} // namespace Tessaron::RaceRules
