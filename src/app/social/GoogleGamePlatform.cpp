/*
 * Connects the game to the account service: sign-in yields login data or nothing, and reports are
 * passed on. The local user and the profile are available only once a sign-in has been started. A
 * failed sign-in is logged with the device's details before the caller is told.
 */
#include "app/social/GoogleGamePlatform.h"

#include "app/Game.h"
#include "foundation/log/Log.h"
#include "platform/device/Device.h"

namespace {

// A report leaves on the next frame, so which of the two is made first does not show.
void ReportFailedSignIn(const std::string& userID, bool silent) {
    const auto& device = The<Device>();
    Log::AddEvent("AndroidAdapter", "AuthenticateFalse");
    Game::SendLog("GoogleGame", (silent ? "Auth1 " : "Auth3 ") + userID,
                  "False " + device.model + " " + device.operatingSystem + " ")
        .Run();
}

} // namespace

void GoogleGamePlatform::Authenticate(OnLogin callback, bool silent) {
    // Set before the answer and kept after a failure; `localUser` then returns an empty user
    // rather than `nullopt`.
    hasUser = true;
    Service().Authenticate([callback, silent](bool success, const std::string&) {
        const auto userID = Service().LocalUser().id;
        // Success returns here, so the failure report and the empty answer below belong to the
        // other case alone.
        if (success)
            return callback(AuthorizationInfo{"Android", "", userID});
        ReportFailedSignIn(userID, silent);
        callback(std::nullopt);
    });
}

std::optional<UserData> GoogleGamePlatform::localUser() const {
    return hasUser ? std::optional(Service().LocalUser()) : std::nullopt;
}

void GoogleGamePlatform::GetUserProfiler(OnProfile callback) {
    const auto user = localUser();
    // Goes through `WithChosenName`, so the profile's name can differ from the one in `localUser`.
    callback(user ? std::optional(WithChosenName(*user)) : std::nullopt);
}

void GoogleGamePlatform::ReportProgress(const std::string& achievementID, double progress,
                                        Callback<bool> callback) {
    // The game counts to 1 and the service is given 100: a progress of 1 or 1.5 is sent as 100,
    // while 0.99 is dropped.
    if (progress >= 1)
        Service().ReportProgress(achievementID, 100, callback);
}

void GoogleGamePlatform::ReportScore(int64_t score, const std::string& board, Callback<bool> callback) {
    Service().ReportScore(score, board, callback);
}
