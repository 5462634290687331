/*
 * Carries a rewarded video from the ad network through the server's claim to the windows that show
 * the prize. Show makes a Viewing, which the ad callbacks and the routines share by pointer:
 * OnWatched marks it as watched, and OnClosed starts the routine that chooses, a second later,
 * between claiming and giving up. Whoever first sets its decided flag settles the matter, so a
 * late reward, the routine and a quitting player cannot lead to two claims.
 */
#include "shop/rewards/RewardVideo.h"

#include "app/Game.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/core/Loop.h"
#include "foundation/log/Log.h"
#include "player/server/IServerAPI.h"
#include "screens/forms/SimpleFormRender.h"
#include "screens/top/TopMenuUI.h"
#include "screens/turns/Turn.h"
#include "shop/rewards/RewardMaster.h"

namespace {

/// A network may report the reward a moment after the closing.
constexpr double secondsForLateReward = 1;

} // namespace

/// One video, from its start to its last window.
struct RewardVideo::Viewing {
    std::string placeGame, idPackage;
    int amountGold = 0;
    bool showReward = false;
    // As events, so that a caller that throws cannot cost the player the reward.
    Event<bool> finishedShow;
    Event<const std::string&, const ResourcePackage&> onUpdateResource;

    bool viewedVideo = false;
    bool closedVideo = false; ///< Before it was reported as watched.
    bool decided = false;     ///< The reward is being claimed, or was given up.
    bool answered = false;    ///< The server has answered the claim.
    Ref<SimpleFormRender> waitReward;

    void Report(const std::string& what) const { Log::AddEvent(placeGame, what, "RewardVideo_" + idPackage); }
};

bool RewardVideo::CanOffer(const Game& game) {
    return game.Advertisement && game.Advertisement->IsCanShow("REWARD") && !game.IsAdsDisable();
}

RewardVideo& RewardVideo::Of(Game& game) {
    if (!game.RewardVideo)
        game.RewardVideo = Make<RewardVideo>(game);
    return *game.RewardVideo;
}

RewardVideo::RewardVideo(Ref<Game> game) : game(std::move(game)) {
    The<Loop>().onQuit.Add(*this, [this] { ClaimBeforeQuitting(); });
}

bool RewardVideo::IsRewardShow() const {
    return game->Advertisement && game->Advertisement->IsOpen();
}

bool RewardVideo::Show(const std::string& placeGame, const std::string& idPackage, int amountGold,
                       OnFinished finishedShow, OnUpdateResource onUpdateResource, bool showReward) {
    const auto& ads = game->Advertisement;
    if (!ads || ads->IsLoading("REWARD") || ads->IsOpen())
        return false;

    const auto viewing = std::make_shared<Viewing>();
    viewing->placeGame = placeGame;
    viewing->idPackage = idPackage;
    viewing->amountGold = amountGold;
    viewing->showReward = showReward;
    viewing->Report("Open");
    // The attempt is reported before this test, so that one without a loaded video is logged too.
    if (!ads->IsLoaded("REWARD"))
        return false;

    viewing->finishedShow.Add(*this, std::move(finishedShow));
    viewing->onUpdateResource.Add(*this, std::move(onUpdateResource));
    // Weak, so quitting finds the viewing only while a callback or a routine still holds it.
    latest = viewing;
    const auto tell = [self = Ref(this), viewing](auto member) {
        return [=] {
            if (self)
                (*self.*member)(viewing);
        };
    };
    ads->Show("", "REWARD", tell(&RewardVideo::OnWatched), tell(&RewardVideo::OnClosed));
    return true;
}

void RewardVideo::OnWatched(const ViewingPtr& viewing) {
    // A reward after the decision, or a second one, changes nothing; the first is marked in the
    // same step that tests for it.
    if (viewing->decided || std::exchange(viewing->viewedVideo, true))
        return;
    viewing->waitReward = ShowMessage("WaitReward");
    viewing->Report("Finished");
}

void RewardVideo::OnClosed(const ViewingPtr& viewing) {
    game->Advertisement->Load("", "REWARD", {},
                              [viewing](const std::string&) { viewing->Report("FailLoad"); });
    viewing->Report("Closed");
    // True if no reward has been reported yet. Should one still come in time, the gold window will
    // close by itself.
    viewing->closedVideo = !viewing->viewedVideo;
    Launch(ShowVideo(viewing, HoldTurns()));
}

// Nothing reads turnsHeld: as a parameter it lives in the coroutine's frame and is let go when the
// routine ends, whichever way that is.
Routine RewardVideo::ShowVideo(ViewingPtr viewing, [[maybe_unused]] Owned<Tracked> turnsHeld) {
    co_await UnscaledSeconds(secondsForLateReward);
    if (std::exchange(viewing->decided, true))
        co_return;
    // Without its template the message returns null and drops its closing function, so the caller
    // is then told at once.
    if (viewing->viewedVideo)
        co_await Claim(viewing);
    else if (!ShowMessage("DontCloseRewardVideo", [viewing] { viewing->finishedShow.Raise(false); }))
        viewing->finishedShow.Raise(false);
}

Routine RewardVideo::Claim(ViewingPtr viewing) {
    // Taken before the server is asked and held until the routine ends, which is after the last
    // window.
    const auto goldRests = viewing->showReward ? TopMenuUI::RestGold() : nullptr;
    viewing->finishedShow.Raise(true);
    const auto answer =
        co_await game->Server->RewardForAds(game->User->Profile().ID, viewing->idPackage, viewing->amountGold)
            .Answer();
    // Set for a failed answer as well, so that quitting afterwards does nothing more.
    viewing->answered = true;
    if (!answer)
        Log::AddEvent("Ads", "Fail", "SaveServer");
    if (viewing->waitReward)
        viewing->waitReward->CloseAndDestroy();
    // No answer and an answer without a package end alike: the true raised above is followed by a
    // false.
    if (!answer || !*answer)
        co_return viewing->finishedShow.Raise(false);

    if (viewing->showReward)
        co_await ShowPackage(viewing, **answer);
    viewing->onUpdateResource.Raise("", **answer);
}

Routine RewardVideo::ShowPackage(ViewingPtr viewing, ResourcePackage package) {
    // The callback refers to values in this coroutine's frame, which stays alive while the window
    // is awaited.
    if (package.gold != 0)
        co_await RewardMaster::ShowGold(
            game->Store->Screen("RewardGoldAds"), package.gold,
            [&] { viewing->onUpdateResource.Raise("gold", package); }, viewing->closedVideo);
    if (package.shipParts.empty())
        co_return;
    co_await RewardMaster::ShowShipPart(game->Store->Screen("RewardBox"), package.shipParts);
    // Only a package with parts gets this far. If the profile cannot be loaded, the user keeps the
    // present one.
    if (const auto profile = co_await game->Server->LoadPlayerProfile2(game->User->Profile().ID).Answer())
        game->User->Info.Force(*profile);
}

void RewardVideo::ClaimBeforeQuitting() const {
    const auto viewing = latest.lock();
    if (!viewing || !viewing->viewedVideo || viewing->answered)
        return;
    // If the routine has already decided, its claim is under way and is not sent a second time.
    if (!std::exchange(viewing->decided, true))
        game->Server->RewardForAds(game->User->Profile().ID, viewing->idPackage, viewing->amountGold).Run();
    // A reward without windows may be one that the caller grants, such as a troop's rank.
    if (!viewing->showReward)
        viewing->onUpdateResource.Raise("", {});
}

Ref<SimpleFormRender> RewardVideo::ShowMessage(const std::string& screen,
                                               std::function<void()> onClose) const {
    const auto pattern = game->Store->Screen(screen);
    if (!pattern)
        return nullptr;
    const auto form = Screen::Leave(Make<SimpleFormRender>(pattern));
    form->Show();
    form->Open(std::move(onClose));
    return form;
}
