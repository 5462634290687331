#pragma once

/// What the village makes while the player is away. A speed is the multiplier of the workshop's hero.
namespace OfflineGains {

/// A farmer and a baker together make four loaves a minute.
int Bread(double secondsAway, int farmers, int bakers, float fieldSpeed, float millSpeed);
/// A woodcutter makes three logs a minute.
int Wood(double secondsAway, int woodcutters, float campSpeed);
/// A village that stood idle for a while fills up to twelve citizens.
int Settlers(double secondsAway, int citizens);

} // namespace OfflineGains
