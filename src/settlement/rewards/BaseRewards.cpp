/*
 * Ties the gold buttons to their payouts and raises onGold when gold has come in. A routine raises
 * onRefresh at intervals, so that a listener can call the show methods again. A press first hides
 * or locks its button and then starts the video or the free gold, so a second press meets an empty
 * handler. The special offer is steered through the finish time and the flags of the BtnOffer that
 * BaseButtons hands out.
 */
#include "settlement/rewards/BaseRewards.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/user/User.h"
#include "engine/ui/controls/Button.h"
#include "foundation/animation/VisibleState.h"
#include "settlement/base/BaseReminders.h"
#include "settlement/rewards/BaseButtons.h"
#include "settlement/rewards/LockedTimeItem.h"
#include "shop/offers/BtnOffer.h"
#include "shop/offers/ManagerRenderOffers.h"
#include "shop/rewards/RewardVideo.h"

namespace {

constexpr double secondsBeforeFirstRefresh = 3;
constexpr double secondsBetweenRefreshes = 10;
constexpr int amountOfFreeGold = 200;

} // namespace

BaseRewards::BaseRewards(Ref<Game> game, BaseButtons& buttons)
    : game(std::move(game)), buttons(buttons), refreshing(StartTask(KeepRefreshing())) {}

Routine BaseRewards::KeepRefreshing() {
    co_await GameSeconds(secondsBeforeFirstRefresh);
    while (true) {
        onRefresh.Raise();
        co_await GameSeconds(secondsBetweenRefreshes);
    }
}

void BaseRewards::LoadVideo() const {
    const auto& ads = game->Advertisement;
    if (ads && !ads->IsLoading("REWARD") && !ads->IsCanShow("REWARD") &&
        !RewardVideo::Of(*game).IsRewardShow())
        ads->Load("UpgradeBaza", "REWARD", {}, {});
}

void BaseRewards::ShowButtonAds() {
    // Read once, so the amount on the button is also the amount asked for, even if the config
    // changes before the press.
    const int gold = RemoteConfig::Int("RewardAdsGoldAmount_int");
    buttons->ShowButtonAdvertisement(gold, [this, gold] { PlayVideo(gold); });
}

void BaseRewards::PlayVideo(int gold) {
    // The lock for this video starts only with the second call, in onFinished, once CountVideo has
    // raised the count. A video broken off starts none, and the button stays out of sight until
    // ShowButtonAds.
    buttons->HideButtonAdvertisement();
    // The video may outlast the page.
    const auto onFinished = [buttons = buttons](bool watched) {
        if (!watched)
            return;
        LockedTimeItem::CountVideo();
        if (buttons)
            buttons->HideButtonAdvertisement();
    };
    const auto onResource = [self = Ref(this)](const std::string& kind, const ResourcePackage&) {
        if (self && kind == "gold")
            self->onGold.Raise();
    };
    RewardVideo::Of(*game).Show("BazaUpgrade", "gold", gold, onFinished, onResource, true);
}

void BaseRewards::ShowButtonFreeGold() {
    BaseReminders::RemindOfFreeGold(buttons->TimeFreeChest());
    buttons->ShowButtonFreeGold(amountOfFreeGold, [this] {
        // By now the handler in BaseButtons has deleted the expired record, so this starts the
        // next three-hour lock before the gold is asked for.
        buttons->HideButtonFreeGold();
        const auto onResource = [this](const std::string& kind, const ResourcePackage&) {
            if (kind != "gold")
                return;
            BaseReminders::CancelFreeGold();
            onGold.Raise();
        };
        freeGold = StartTask(game->User->Gold(game, amountOfFreeGold, onResource));
    });
}

void BaseRewards::SetupOffer(const DalyDeals* dalyDeals, std::function<void()> onOffer) {
    const auto* deal = dalyDeals ? ManagerRenderOffers::RunningOffer(*dalyDeals) : nullptr;
    if (deal)
        ShowOffer(deal->time, std::move(onOffer));
    else
        HideOffer();
}

void BaseRewards::ShowOffer(DateTime finish, std::function<void()> onOffer) {
    if (const auto offer = buttons->Offer()) {
        offer->finish = finish;
        offer->isPostponed = false;
        offer->btnBuy->onClick.Replace(*this, std::move(onOffer));
    }
}

void BaseRewards::PostponeOffer() {
    if (const auto offer = buttons->Offer()) {
        const auto now = The<Clock>().LocalNow();
        // The finish is in UTC, but the day ends by local time. At 21:30 local time 2 hours 30
        // minutes are left, and these are added to the UTC time.
        offer->finish = The<Clock>().UtcNow() + (now.Date() + TimeSpan::FromDays(1) - now);
        offer->isPostponed = true;
    }
}

void BaseRewards::HideOffer() {
    if (const auto offer = buttons->Offer()) {
        offer->finish = The<Clock>().UtcNow() - TimeSpan::FromMinutes(1);
        offer->visible->Hide();
    }
}
