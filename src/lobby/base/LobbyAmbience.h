#pragma once

#include <optional>

/// The tune and the murmur of a lobby's first page.
namespace LobbyAmbience {

/// Does nothing while one of the two is playing.
void Play();
void Stop(std::optional<float> fadeSeconds = {});

} // namespace LobbyAmbience
