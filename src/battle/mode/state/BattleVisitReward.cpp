/*
 * Shows what a battle pays and offers videos for more. PutUpChest has to come first, since
 * MultiplyGold and ConfirmGold work on the chest that it keeps. Both offers, the chest's and the
 * help bonus's, go through ShowVideo, and a watched video sets doubleRewardAdsSee. RaiseTopBar is
 * called again after windows and videos to bring the bar back on top, and may answer null.
 */
#include "app/config/RemoteConfig.h"
#include "battle/mode/state/BattleVisit.h"
#include "engine/sound/Sounds.h"
#include "platform/storage/Settings.h"
#include "progression/upgrades/NoMoneyScreen.h"
#include "screens/forms/NewShipRender.h"
#include "screens/rewards/RewardChest.h"
#include "screens/top/TopMenuUI.h"
#include "shop/rewards/RewardMaster.h"
#include "shop/rewards/RewardVideo.h"

namespace {

/// A player with no more gold than this is offered a video rather than shown an interstitial.
constexpr int littleGold = 600;
// Only the figure on the window. The amount asked for with the video is RewardAdsGoldAmount_int,
// so the two have to be kept equal.
constexpr int goldOfHelpBonus = 600;
constexpr double secondsToNewShipFanfare = 1.5, secondsOfPouring = 1.5;

} // namespace

Ref<TopMenuUI> BattleVisit::RaiseTopBar() const {
    if (topMenuRender) {
        topMenuRender->OfferSettings(false);
        topMenuRender->Show();
        topMenuRender->LiftOverWindows();
    }
    return topMenuRender;
}

void BattleVisit::PutUpChest(Owned<RewardChest> chest) {
    renderRewardGold = std::move(chest);
    renderRewardGold->onSpawnedResource.Add(*this, [this](ResourceRender2D& coin) {
        topMenuRender ? topMenuRender->HoowerGold().AddResource(coin) : coin.Hide();
    });
    renderRewardGold->Show();
    RaiseTopBar();
    The<Sounds>().Play("rewardGold");
}

// The window only shows the gold: the server pays that of the video on top of the battle's.
void BattleVisit::MultiplyGold(const std::string& idPackage, int multiplied) {
    // Once the chest is confirmed its gold is on the way, and no video can change it any more.
    if (renderRewardGold->IsConfirmed())
        return;
    const int plain = Fight->RewardPoint;
    // The callback holds its own reference and tests it, because the chest may have gone by the
    // time the video ends.
    const Ref<RewardChest> window = renderRewardGold;
    const auto finishedShow = [this, window, plain, multiplied](bool watched) {
        if (!window)
            return;
        const int shown = watched ? multiplied : plain;
        // Noted before the test for a confirmed chest, so a watched video counts even if the
        // window can no longer show it. An earlier video is not forgotten when this one is left
        // early.
        doubleRewardAdsSee |= watched;
        Log::AddEvent("Leaderboads", "earn", {{"value", std::to_string(shown)}, {"currency", "gold"}});
        if (window->IsConfirmed())
            return;
        window->OpenGold(shown);
        RaiseTopBar();
        if (watched)
            The<Sounds>().Play("show_reward_gold");
    };
    // The video is asked only for the difference: with 400 won and 1200 promised it pays 800. The
    // update callback is empty because ConfirmGold raises the counter later.
    ShowVideo(
        idPackage, multiplied - plain, finishedShow, [](const std::string&, const ResourcePackage&) {},
        false);
}

Routine BattleVisit::ConfirmGold() {
    co_await Next(renderRewardGold->onConfirm);
    The<Sounds>().Play("goldup");
    if (const auto bar = RaiseTopBar())
        bar->SetGold(Player().MoneyPoint, true);
    // The chest stays for the time the coins need, and is released only from its own closing
    // callback.
    co_await GameSeconds(secondsOfPouring);
    renderRewardGold->Close([this] { renderRewardGold.reset(); });
}

Routine BattleVisit::ShowRewardBox(int typeBox, std::vector<PartShipData> parts) {
    Log::AddEvent("Battle", "Reward");
    co_await RewardMaster::ShowShipPart(FindScreen("RewardBox"), std::move(parts), typeBox);
}

bool BattleVisit::CanShowIntertitial() const {
    // Exactly 600 gold still counts as little; from 601 on the advertisement decides.
    return Player().MoneyPoint > littleGold && game->Advertisement && game->Advertisement->IsCanShow("INTER");
}

bool BattleVisit::CanOfferVideo() const {
    return RewardVideo::CanOffer(*game);
}

void BattleVisit::ShowVideo(const std::string& idPackage, int amountGold,
                            const std::function<void(bool)>& finishedShow,
                            const User::OnUpdateResource& onUpdateResource, bool showReward) {
    if (!CanOfferVideo() || !RewardVideo::Of(*game).Show("Battle", idPackage, amountGold, finishedShow,
                                                         onUpdateResource, showReward))
        finishedShow(false);
}

Routine BattleVisit::Reward() {
    if (CanShowIntertitial() || !CanOfferVideo() || !RemoteConfig::Bool("Ads_bool"))
        co_return;
    const auto pattern = FindScreen("HelpBonus");
    if (!pattern)
        co_return;
    // Noted before the player answers, so a declined offer counts as shown too.
    The<Settings>().SetInt("DayShowBonus", The<Clock>().UtcNow().Day());

    helpBonus = Make<NoMoneyScreen>(pattern);
    helpBonus->Open(true, goldOfHelpBonus, [this] { onHelpAnswered.Raise(true); });
    helpBonus->onClose = [this] { onHelpAnswered.Raise(false); };
    // The first answer decides, and an empty one counts as a no. If closing the window below
    // raises the event again, nobody is waiting for it.
    if (!(co_await Next(onHelpAnswered)).value_or(false))
        co_return;
    helpBonus->Close();
    co_await ShowHelpVideo();
}

Routine BattleVisit::ShowHelpVideo() {
    // The callbacks may outlive the visit, so they test their reference before using it. A watched
    // video does not end the wait here: that happens in onReward, on the call without a kind.
    const auto finishedShow = [state = Ref(this)](bool watched) {
        if (state && !watched)
            state->onHelpOver.Raise();
    };
    const auto onReward = [state = Ref(this)](const std::string& kind, const ResourcePackage&) {
        if (state && kind.empty())
            state->onHelpOver.Raise();
        if (!state || kind != "gold")
            return;
        state->doubleRewardAdsSee = true;
        if (const auto bar = state->RaiseTopBar())
            bar->SetGold(state->Player().MoneyPoint, true);
    };
    Next over(onHelpOver); // Without a video it is over inside the call.
    ShowVideo("helpbonus", RemoteConfig::Int("RewardAdsGoldAmount_int"), finishedShow, onReward, true);
    co_await over;
}

Routine BattleVisit::OpenNewShip(std::string kindShip, std::function<void()> onClose) {
    Log::AddEvent("Battle", "NewShip");
    const auto pattern = FindScreen("NewShip");
    if (pattern)
        (newShipRender = Make<NewShipRender>(pattern))->Show();
    if (pattern && newShipRender->Open(kindShip)) {
        Timer::In(*newShipRender, secondsToNewShipFanfare, [] { The<Sounds>().Play("newship"); });
        // When the wait ends without a press, onClose is not called. A missing screen or a kind
        // that Open turns down skips the wait and does call it.
        if (!co_await Next(newShipRender->Ok()))
            co_return;
        newShipRender->Close({});
    }
    if (onClose)
        onClose();
}
