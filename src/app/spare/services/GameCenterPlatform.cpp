/*
 * Signs the player in through Service(), hands out their profile and passes on achievements and
 * scores, logging the outcomes. Authenticate wraps AuthenticateUserWithText and turns its flag and
 * id into an optional AuthorizationInfo, empty on failure. A successful sign-in also runs
 * LookAround, which logs what the service holds and creates the leaderboard.
 */
#include "app/spare/services/GameCenterPlatform.h"

#include "app/Game.h"
#include "platform/Console.h"
#include "platform/storage/Services.h"

GameCenterPlatform::GameCenterPlatform() : leaderboardID(The<Services>().Get("leaderboardId")) {}

std::shared_ptr<SocialLeaderboard>& GameCenterPlatform::m_Leaderboard() {
    return The<std::shared_ptr<SocialLeaderboard>>();
}

// The silent flag is ignored: sign-in runs the same way for either value.
void GameCenterPlatform::Authenticate(OnLogin callback, bool) {
    AuthenticateUserWithText([callback](bool success, const std::string& userID) {
        Console::Info("{}", success ? "Authenticated !!!!" : "Error Authenticated !!!!!!!!!! ");
        callback(success ? std::optional(AuthorizationInfo{"IOS", "", userID}) : std::nullopt);
    });
}

void GameCenterPlatform::AuthenticateUserWithText(Callback<bool, const std::string&> callback) {
    Service().Authenticate([self = Ref(this), callback](bool success, const std::string& error) {
        // Read when the answer arrives, not when the request is made, so it is the id of the user
        // known after the attempt.
        const auto userID = Service().LocalUser().id;
        if (!success)
            Console::Info("Failed to authenticate with Game Center.");
        else if (self)
            self->LookAround();
        // Tested apart from the success flag, so an error text that comes with a success is logged
        // too.
        if (!error.empty()) {
            Game::SendLog("GameCenter", "Auth " + userID, error).Run();
            Console::Info("{}", error);
        }
        callback(success, userID);
    });
}

void GameCenterPlatform::LookAround() {
    Console::Info("Authenticated, checking achievements");
    if (const size_t count = Service().achievements.size())
        Console::Info("Got {} achievements", count);
    else
        Console::Info("Error: no achievements found");
    if (const size_t count = Service().ScoresOf(leaderboardID).size())
        Console::Info("Received {} scores", count);
    else
        Console::Info("No scores have been loaded.");
    CreateLeaderboard();
}

void GameCenterPlatform::GetUserProfiler(OnProfile callback) {
    UserData profile = WithChosenName(Service().LocalUser());
    // Clears the address in the local copy; the service's own user keeps it.
    profile.urlAvatar.clear();
    callback(profile);
}

void GameCenterPlatform::ReportProgress(const std::string& achievementID, double progress, Callback<bool>) {
    // The id is captured by copy, because the answer may come after the caller's string is gone.
    Service().ReportProgress(achievementID, progress, [achievementID](bool success) {
        Console::Info("{} achievement {}", success ? "Successfully reported" : "Failed to report",
                      achievementID);
    });
}

void GameCenterPlatform::ReportScore(int64_t score, const std::string& board, Callback<bool>) {
    Console::Info("Reporting score {} on leaderboard {}", score, board);
    Service().ReportScore(score, board, [](bool success) {
        Console::Info("{}",
                      success ? "Reported score to leaderboard successfully" : "Failed to report score");
    });
}

std::shared_ptr<SocialLeaderboard> GameCenterPlatform::CreateLeaderboard() {
    // Replaces the shared leaderboard through the returned reference; whoever still holds the
    // earlier one keeps it alive.
    m_Leaderboard() = std::make_shared<SocialLeaderboard>(leaderboardID, Service().ScoresOf(leaderboardID));
    Console::Info("Received {} scores", m_Leaderboard()->scores.size());
    return m_Leaderboard();
}
