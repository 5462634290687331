#pragma once

#include "engine/core/Tracked.h"
#include "player/profile/CommanderInfo.h"

#include <functional>

/// The three copies of the player's profile: an encrypted file, a plain one among the settings, and one in
/// the cloud. A copy that fails is logged and never stops the game.
namespace ProfileStore {

/// The first copy on this device that can be read. Those that cannot, or hold no player, are kept aside.
std::optional<CommanderInfo> Load(const std::string& userID);
void Save(const CommanderInfo& profile);
/// Also deletes all settings, the buffered ad revenues, and the settlement and maps here and in the cloud.
void DeleteEverything();

// Without a sign-in these do nothing.
void SaveGoogleCloud(std::string saveData, TimeSpan totalPlayedTime);
void LoadGame(const Tracked& owner, std::function<void(const std::string& json)> onLoadedJsonData);
void DeleteSave();

} // namespace ProfileStore
