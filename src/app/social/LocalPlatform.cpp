/*
 * Answers for a player without an outside account, with each callback run inside the call. The
 * login is fixed except for its password, which comes from the services, as does the avatar
 * address.
 */
#include "app/social/LocalPlatform.h"

#include "engine/core/Globals.h"
#include "engine/core/Random.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Services.h"

namespace {

// Makes a new id on each call and keeps none, so a platform without a user gives a different id
// for each profile request.
UserData Stranger() {
    const auto prefix = The<Device>().platform == PlatformKind::IOS ? "LocalID_IOS_" : "LocalID";
    return {prefix + std::to_string(The<Random>().Range(0, 1'000'000)), "Player"};
}

} // namespace

LocalPlatform::LocalPlatform(std::optional<UserData> user) : user(std::move(user)) {
    Console::Info("DataManager -> Create LocalPlatform");
    // Connects to no counterpart, so that `Connect()` has a ready adapter from the start.
    adapter.Connect(nullptr, {});
}

void LocalPlatform::Authenticate(OnLogin callback, bool) {
    callback(AuthorizationInfo{"Free", "100", The<Services>().Get("localPassword")});
}

void LocalPlatform::GetUserProfiler(OnProfile callback) {
    if (!callback)
        return Console::Warning("Dont callback for user data!");
    // The chosen name is looked up on each request, so a change shows in the next profile.
    UserData profile = WithChosenName(user ? *user : Stranger());
    profile.urlAvatar = The<Services>().Get("localAvatarUrl");
    callback(profile);
}

void LocalPlatform::ReportProgress(const std::string& achievementID, double, Callback<bool>) {
    Console::Info("Report achievment progress {}", achievementID);
}

void LocalPlatform::ReportScore(int64_t score, const std::string& board, Callback<bool>) {
    Console::Info("Report leaderboad score progress {}{}", board, score);
}
