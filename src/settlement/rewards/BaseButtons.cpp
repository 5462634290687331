/*
 * Puts locks on the ads and free gold buttons of a base page, and shows, hides and binds them
 * along with the shop button. The constructor starts with both gold buttons locked and the shop
 * and offer out of sight, so the page has to show what it wants afterwards. Each gold button has a
 * LockedTimeItem with a stored record of its own. A show or hide call first tells it whether the
 * button is on offer, then lets its timer go on or start.
 */
#include "settlement/rewards/BaseButtons.h"

#include "engine/ui/controls/Button.h"
#include "foundation/animation/VisibleState.h"
#include "platform/storage/Settings.h"
#include "player/fights/LastFight.h"
#include "player/profile/CommanderInfo.h"
#include "settlement/rewards/LockedTimeItem.h"
#include "shop/offers/BtnOffer.h"

COMPONENT(GoldButtonSettings, amount)

namespace {

constexpr const char* keyFreeGoldLock = "asfasdas345sgs";

void ShowWithAmount(const Ref<Node>& button, int amount) {
    button->SetActive(true);
    button->Get<GoldButtonSettings>()->amount->SetText(std::to_string(amount));
}

} // namespace

BaseButtons::BaseButtons(const Nodes& nodes, std::shared_ptr<const CommanderInfo> player)
    : player(std::move(player)), adsButton(nodes.ads), freeGoldButton(nodes.freeGold), shopButton(nodes.shop),
      offerButton(nodes.offer), offer(nodes.offer ? nodes.offer->Get<BtnOffer>() : nullptr) {
    if (adsButton)
        lockedAdsChest = Make<LockedTimeItem>(adsButton);
    if (freeGoldButton)
        lockedFreeChest = Make<LockedTimeItem>(freeGoldButton, keyFreeGoldLock);
    LockButtonAdvertisement();
    HideButtonFreeGold();
    HideButtonShop();
    if (offer && offer->visible)
        offer->visible->state = Visibility::Hidden;
}

void BaseButtons::Bind(const Ref<Node>& button, OnPress onPress) {
    button->GetInChildren<Button>()->onClick.Replace(*this, std::move(onPress));
}

void BaseButtons::RunAdsLock() {
    // The video count is read anew on each call, and the lock compares it with the count it saw
    // last. Only a different count can start a new lock.
    lockedAdsChest->RunTimer(player->Stats.FightsWin, The<Settings>().GetInt(LastFight::videosSinceKey),
                             player->Payments > 0);
}

void BaseButtons::ShowButtonAdvertisement(int amount, OnPress onPress) {
    if (!adsButton)
        return;
    ShowWithAmount(adsButton, amount);
    lockedAdsChest->Unlock(true);
    RunAdsLock();
    Bind(adsButton, std::move(onPress));
}

void BaseButtons::LockButtonAdvertisement() {
    if (!adsButton)
        return;
    lockedAdsChest->Unlock(false);
    RunAdsLock();
    Bind(adsButton, {});
}

void BaseButtons::HideButtonAdvertisement() {
    if (adsButton)
        adsButton->SetActive(false);
    LockButtonAdvertisement();
}

void BaseButtons::ShowButtonFreeGold(int amount, OnPress onPress) {
    if (!freeGoldButton)
        return;
    ShowWithAmount(freeGoldButton, amount);
    lockedFreeChest->Unlock(true);
    lockedFreeChest->RunTimer();
    Bind(freeGoldButton, [onPress = std::move(onPress)] {
        // An expired record would keep this lock from starting again. Once it is gone, the next
        // RunTimer finds none and locks for three hours.
        The<Settings>().Delete(keyFreeGoldLock);
        onPress();
    });
}

void BaseButtons::HideButtonFreeGold() {
    if (!freeGoldButton)
        return;
    lockedFreeChest->Unlock(false);
    lockedFreeChest->RunTimer();
    Bind(freeGoldButton, {});
}

TimeSpan BaseButtons::TimeFreeChest() const {
    return TimeSpan::FromSeconds(lockedFreeChest ? lockedFreeChest->SecondsLeft() : 0);
}

void BaseButtons::ShowButtonShop(OnPress onPress) {
    // A button already in sight keeps the handler it has; a new one takes effect only after
    // HideButtonShop.
    if (!shopButton || shopButton->ActiveSelf())
        return;
    shopButton->SetActive(true);
    Bind(shopButton, std::move(onPress));
}

void BaseButtons::HideButtonShop() {
    if (shopButton)
        shopButton->SetActive(false);
}
