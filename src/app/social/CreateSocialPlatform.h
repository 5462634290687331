#pragma once

#include "app/social/ISocialPlatformExt.h"
#include "engine/core/Owned.h"

/// The settings that hold the local player's name, and the id of the naval game's player.
inline constexpr auto localNameKey = "Name_orvik", seaUserKey = "IDUser_TessaronV2";

/// The platform for a way of signing in; null where there is none on this device. `None` is the local player
/// whose id and name are stored, or made and stored now; `Develop` is the one that the arguments name.
Owned<ISocialPlatformExt> CreateSocialPlatform(const std::string& localUserID,
                                               const std::string& localUserName,
                                               TypeAuthorization typeAuthorization);

/// The id of the local player; empty until one has been made.
std::string StoredUserID();

/// Makes up a name for the local player and stores it.
std::string StoreNewUserName();
