#pragma once

#include "engine/core/OrderedMap.h"

#include <string>

/// Makes these the remote values for the rest of the run. Every other key keeps its usual value.
void InstallTestConfig(const OrderedMap<std::string, std::string>& values);

/// The values of the benches that stand in for the lobby.
void InstallLobbyTestConfig();
