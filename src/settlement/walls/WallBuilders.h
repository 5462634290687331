#pragma once

#include "settlement/people/CitizenState.h"

/// The citizens who work on the walls.
namespace WallBuilders {

/// The citizens who have no work.
int CountFree();
/// Sends that many free citizens to a wall place, or as many as there are.
void Send(int place, int count);
/// Puts saved builders back where they stood.
void Restore(int place, const std::vector<CitizenState>& saved);
void Release(int place);

} // namespace WallBuilders
