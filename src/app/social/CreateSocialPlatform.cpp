/*
 * Chooses the social platform for a way of signing in and looks after the stored identity of the
 * local player. Only the `None` path reads the settings and fills in what they lack; `Develop`
 * uses its arguments as they are. A null result means that there is no platform to use.
 */
#include "app/social/CreateSocialPlatform.h"

#include "app/Game.h"
#include "app/social/GoogleGamePlatform.h"
#include "app/social/LocalPlatform.h"
#include "engine/core/Random.h"
#include "platform/crypto/Guid.h"
#include "platform/storage/Settings.h"

namespace {

constexpr auto idKey = "IDUser_orvik";

UserData StoredOrNewUser() {
    auto& settings = The<Settings>();
    // The id and the name are checked separately, so a missing name is made up without changing an
    // id that is already stored.
    if (settings.GetText(idKey).empty())
        settings.SetText(idKey, NewGuid([](int bound) { return The<Random>().Range(0, bound); }));
    if (settings.GetText(localNameKey).empty())
        StoreNewUserName();
    return {settings.GetText(idKey), settings.GetText(localNameKey)};
}

Owned<ISocialPlatformExt> GameServicesIfAny() {
    try {
        // Throws where the services are not installed, which must happen before a platform is
        // made. The catch turns it into a log entry and null.
        The<AccountService>().Activate();
        return Make<GoogleGamePlatform>();
    } catch (const std::exception& error) {
        Game::SendLog("Error", "Game Serive exception", error.what()).Run();
        return {};
    }
}

} // namespace

std::string StoredUserID() {
    return The<Settings>().GetText(idKey);
}

std::string StoreNewUserName() {
    const auto name = "Player_" + std::to_string(The<Random>().Range(1000, 9999));
    // Overwrites any earlier name, so calling this again renames the player while the id stays.
    The<Settings>().SetText(localNameKey, name);
    return name;
}

Owned<ISocialPlatformExt> CreateSocialPlatform(const std::string& localUserID,
                                               const std::string& localUserName,
                                               TypeAuthorization typeAuthorization) {
    switch (typeAuthorization) {
    case TypeAuthorization::None:
        return Make<LocalPlatform>(StoredOrNewUser());
    case TypeAuthorization::Develop:
        return Make<LocalPlatform>(UserData{localUserID, localUserName});
    case TypeAuthorization::GoogleGameService:
        return GameServicesIfAny();
    // The other types, such as `VK` and `GameJolt`, get no platform here.
    default:
        return {};
    }
}
