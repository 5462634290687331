/*
 * Plays a page in place of an advertisement: it shows a tip, fills a bar and counts down. Running
 * out raises `onPlayedToEnd` and then `onClosed`, while the cross raises `onClosed` alone, which
 * is how a listener tells a watched page from one that was left.
 */
#include "shop/ads/AdStandInPage.h"

#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "player/GameData.h"
#include "screens/loading/StoreImagesTip.h"

COMPONENT(AdStandInPage, notice, progress, close, tip)

void AdStandInPage::Play(float seconds, bool promiseReward) {
    ShowTip();
    close->onClick.Add(*this, [this] { Close(); });
    Run(CountDown(seconds, promiseReward));
}

// The tip is optional: without a store or its loading screen the page plays on without one. Where
// there is no user, the experience counts as 0.
void AdStandInPage::ShowTip() const {
    const auto store = The<GameData>().Store();
    const auto loadingScreen = store ? store->Screen("Loading2") : nullptr;
    if (!loadingScreen)
        return;
    const auto user = The<GameData>().Objects.Get<User>();
    LoadTipUI(loadingScreen->Get<StoreImagesTip>(), store->LoadingTips(), tip)
        .Show(user ? user->Profile().Experience : 0);
}

// Rounds the seconds left upwards: 3.2 of 5 seconds shown leaves 1.8, which reads as 2. With a
// length of 0 the loop is skipped, so nothing is divided by it.
Routine AdStandInPage::CountDown(float seconds, bool promiseReward) {
    for (float shown = 0; shown < seconds; shown += The<Clock>().UnscaledDelta()) {
        progress->fill = shown / seconds;
        if (promiseReward)
            notice->SetKey("Ads.RewardIn", static_cast<int>(std::ceil(seconds - shown)));
        co_await NextFrame();
    }
    onPlayedToEnd.Raise();
    Close();
}

void AdStandInPage::Close() {
    onClosed.Raise();
    GetNode().Destroy();
}
