/*
 * Fills in the steps that the naval game adds to the loading of `LoadStateBase`. To find a server
 * it takes turns between the redirect and the listed address, until one of them sets `connected`;
 * both may point the server object at a new URL on the way. The other steps report a fight result
 * kept in the settings, play the story for a player without experience, and switch to the battle
 * state for a first fight.
 */
#include "naval/states/StateLoadGame.h"

#include "app/social/CreateSocialPlatform.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/text/Localization.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "foundation/ui/story/StorytellerForm.h"
#include "naval/meta/BazaUpgradeData.h"
#include "naval/states/battle/StateBattle.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Settings.h"
#include "player/fights/LastFight.h"
#include "player/fights/ResultBattle.h"
#include "player/server/IServerAPI.h"

namespace Tessaron {
namespace {

/// A list of releases that names this version offers no update to anybody.
constexpr auto lastingRelease = "0.9.9.4c";
constexpr double secondsBetweenCalls = 2, secondsOfSilentCalls = 4, secondsAfterReport = 3;

} // namespace

bool StateLoadGame::IsAmong(const std::string& releaseVersions) const {
    return Strings::Contains(releaseVersions, lastingRelease) || LoadStateBase::IsAmong(releaseVersions);
}

Routine StateLoadGame::WaitForInternet() {
    // The flag is cleared on entry, so a second call searches anew. Each round tries the redirect,
    // waits until the device has a network, and then tries the list.
    for (connected = false; !connected;) {
        co_await FollowRedirect();
        if (connected)
            break;
        co_await Until([] { return The<Device>().IsInternetReachable(); });
        co_await TryListedServers();
    }
}

Routine StateLoadGame::FollowRedirect() {
    const auto address = co_await game->Server->Redirect().Answer();
    // Any answer counts as a connection. An empty one or "null" merely leaves the present URL in
    // place.
    connected = address.has_value();
    if (address && !address->empty() && *address != "null")
        game->Server->SetURL(*address);
    // With a network but no answer nothing is shown yet, as the listed server still gets its turn.
    if (!address && !The<Device>().IsInternetReachable()) {
        Log::AddEvent(where, "InternetNo");
        ShowConnectionError();
    }
}

Routine StateLoadGame::TryListedServers() {
    const auto servers = co_await game->Server->LoadGameConfig("Servers").Answer();
    connected = !servers;
    // The address is the first cell of the first row. Each level is checked for being empty before
    // it is read.
    if (servers && !servers->empty() && !servers->front().empty() && !servers->front().front().empty())
        game->Server->SetURL(servers->front().front());

    // The loop is entered only when a list has arrived, so `servers` can be read inside it.
    for (double timeNoResponse = 0; !connected;) {
        if (const auto echo = co_await game->Server->Echo().Answer()) {
            Log::Info(*echo);
            connected = true;
        } else if (!servers->empty()) {
            ShowConnectionError();
            // One failed call is enough when the list has rows. After time to read the message,
            // control returns to `WaitForInternet`, which starts again with the redirect and a new
            // list.
            co_return co_await GameSeconds(timeToReadFailure);
        } else {
            co_await GameSeconds(secondsBetweenCalls);
            // With an empty list the present URL is called again and again. The sum is 2 and 4
            // after the first two failures, which stay silent, and 6 after the third, which shows
            // the message.
            if ((timeNoResponse += secondsBetweenCalls) > secondsOfSilentCalls)
                ShowConnectionError();
        }
    }
}

void StateLoadGame::ShowConnectionError() const {
    game->LoadForm->ShowMessage(
        Localized(The<Device>().IsInternetReachable() ? "Connection error (1)" : "NoInternet"));
}

std::string StateLoadGame::StoredID() const {
    return The<Settings>().GetText(seaUserKey);
}

const std::vector<UpgradeInfoData>& StateLoadGame::Upgrades() const {
    return game->Store->BazaUpgradeData().upgrades;
}

// The stored result is deleted once the server has answered or when it cannot be read. If the
// request fails it stays in the settings for a later loading, and the error is sent to the log.
Routine StateLoadGame::ReportOpenFight() {
    auto& stored = The<Settings>();
    if (!stored.Has(LastFight::unacceptedKey))
        co_return;
    const auto fight = FromSmallJson<ResultBattle>(stored.GetText(LastFight::unacceptedKey));
    if (!fight) {
        Console::Warning("The stored result of a fight cannot be read, and is dropped.");
        co_return stored.Delete(LastFight::unacceptedKey);
    }

    std::string error;
    if (co_await game->Server
            ->FinishFight(fight->idFight, fight->idWinner, fight->verdict == Verdict::CAPITULATION,
                          fight->verdict == Verdict::DRAW, fight->mode, false)
            .Answer(&error))
        stored.Delete(LastFight::unacceptedKey);
    else
        Game::SendLog("Error", "FinishFight", "Response " + error).Run();
    // Waits after a success and after a failure alike.
    co_await GameSeconds(secondsAfterReport);
}

Routine StateLoadGame::TellStory() {
    if (game->User->Profile().Experience != 0)
        co_return;
    // The routine owns the form, so it must wait for `completed` below; returning sooner would
    // destroy the form in mid-story.
    const auto story = Make<StorytellerForm>(game->Store->Screen("StorytellerForm"), "Canvas");
    if (!story->Binding || story->Binding->stories.empty())
        co_return Console::Warning("No stories found to render!");
    story->Play();
    co_await Until([&] { return story->completed; });
}

void StateLoadGame::StartFirstFight(const std::string& idUserEnemy, const std::string&) {
    ShowLoadingTip(*game, game->User->Profile().Experience);
    // The battle state has to be entered first, since `SetState` returns the object that is then
    // told whom to attack.
    game->StateControllerGame.SetState<StateBattle>()->Attack(idUserEnemy, ModeBattle::Classic, {});
}

} // namespace Tessaron
