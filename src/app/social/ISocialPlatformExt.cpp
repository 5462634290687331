/*
 * Lets a name stored in the settings replace the account's, which remains the fallback when none
 * is stored.
 */
#include "app/social/ISocialPlatformExt.h"

#include "engine/core/Globals.h"
#include "platform/storage/Settings.h"

UserData ISocialPlatformExt::WithChosenName(UserData user) {
    user.name = The<Settings>().GetText("Name", user.name);
    return user;
}
