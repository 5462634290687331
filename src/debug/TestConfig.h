#pragma once

#include "engine/core/OrderedMap.h"

#include <string>

/// Makes these the remote values for the rest of the run. Every other key keeps its usual value.
void InstallTestConfig(const OrderedMap<std::string, std::string>& values);

/// The values of the benches that stand in for the lobby.
void InstallLobbyTestConfig();

/// The values of a battle's bench, with how slowly the enemy gathers at the lowest level, how much faster at
/// each next, and how slowly at the highest.
void InstallBattleTestConfig(float easy, float step, float heavy);
