/*
 * Runs the dialog for missing gold, with or without the offer of a video. `Open` clears what the
 * last use left behind, then wires both video buttons to one handler that works for a single
 * press. From that press on `isWatching` blocks `Dismiss`, and the caller has to end the dialog
 * with `Close`.
 */
#include "progression/upgrades/NoMoneyScreen.h"

#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/ui/forms/Form.h"

COMPONENT(NoMoneyScreenSettings, adsRoot, ads, ads2, amountGoldReward)

NoMoneyScreen::NoMoneyScreen(const Ref<Node>& pattern)
    : NoMoneyScreen(*Form::Create(pattern, "Canvas")->Get<NoMoneyScreenSettings>()) {}

NoMoneyScreen::NoMoneyScreen(NoMoneyScreenSettings& standing) : ScreenOf(OwnNode(standing.GetNode())) {
    Hide();
    HideOffer();
}

void NoMoneyScreen::Open(bool adsShow, int amountGold, std::function<void()> onClick) {
    SoundPlayer::PlaySound("singleCoinDrop");
    Show();
    ForgetButtons();
    HideOffer();
    // `Close` leaves this flag as it is, so it is reset here; otherwise a dialog opened again
    // after a video could not be dismissed.
    isWatching = false;
    Log::AddEvent("UpgradeShip", "Open", adsShow ? "NoMoney_WithAds" : "NoMoney_NoAds");
    if (adsShow) {
        settings->ads2->GetNode().SetActive(true);
        ShowButtonAds(amountGold, [this, onClick = std::move(onClick)] {
            settings->ads2->GetNode().SetActive(false);
            ForgetButtons();
            isWatching = true;
            if (onClick)
                onClick();
        });
    }
    Screen::Open();
}

// Called on its own, this neither shows the node of `ads2` nor sets `isWatching`, so the dialog
// can still be dismissed after a press.
void NoMoneyScreen::ShowButtonAds(int amountGold, std::function<void()> onClick) {
    settings->adsRoot->SetActive(true);
    if (settings->amountGoldReward)
        settings->amountGoldReward->AddValue(amountGold);
    const auto watch = [this, onClick = std::move(onClick)] {
        Log::AddEvent("UpgradeShip", "Open", "Ads");
        // Both buttons let go at the first press, so neither can start a second video.
        settings->ads->onClick.RemoveAllOf(*this);
        settings->ads2->onClick.RemoveAllOf(*this);
        if (onClick)
            onClick();
    };
    settings->ads->onClick.Replace(*this, watch);
    settings->ads2->onClick.Replace(*this, watch);
}

void NoMoneyScreen::Close() {
    ForgetButtons();
    HideOffer();
    Screen::Close();
    // Last, and as a copy: the callback may end the dialog, or take itself away.
    if (const auto callback = onClose)
        callback();
}

// The check for closing keeps a second dismissal from running `onClose` twice.
void NoMoneyScreen::Dismiss() {
    if (!isWatching && !IsClosing())
        Close();
}

void NoMoneyScreen::HideOffer() {
    settings->adsRoot->SetActive(false);
    settings->ads2->GetNode().SetActive(false);
}

void NoMoneyScreen::ForgetButtons() {
    for (const auto& button : {settings->ads, settings->ads2})
        button->onClick.RemoveAllOf(*this);
}
