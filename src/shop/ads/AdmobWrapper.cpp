/*
 * Loads and shows advertisements through a network, with one slot for videos and one for
 * interstitials. A load fills a slot and attaches the listeners, a show stores the caller's
 * callbacks and starts the advertisement, and its events then lead back to those callbacks. Times
 * are compared with a clock value that `Update` stores, so `Update` has to run for the waiting
 * times to pass.
 */
#include "shop/ads/AdmobWrapper.h"

#include "app/analytics/FacebookEventsTracker.h"
#include "engine/time/Timer.h"
#include "foundation/info/GameInfo.h"
#include "foundation/log/Log.h"
#include "platform/storage/Services.h"
#include "shop/ads/AdRevenue.h"
#include "shop/ads/DesktopAdNetwork.h"

namespace {

constexpr float secondsBetweenInterstitials = 70;
constexpr float secondsFromLoadToShow = 2;

/// The callback is a copy, because it may start the next show, which replaces it.
void Tell(const Event<>& observers, const IMyAdvertisement::Callback current) {
    observers.Raise();
    if (current)
        current();
}

} // namespace

AdmobWrapper::AdmobWrapper() : AdmobWrapper(Make<DesktopAdNetwork>()) {}

// The buffer of earlier payments is read back here, so that its sum goes on from the last run.
AdmobWrapper::AdmobWrapper(Owned<IAdNetwork> given) : network(std::move(given)) {
    IntervalShowInterAds = secondsBetweenInterstitials;
    network->Initialize([this](const std::string& status) {
        isInit = true;
        Log::Info("Advertising: " + status);
    });
    The<FacebookEventsTracker>().LoadFbEventsBuffer();
}

// "TEST" counts as loading and as loaded whatever the video slot holds, and an unknown kind as
// neither.
bool AdmobWrapper::IsLoading(const std::string& kindAds) const {
    return kindAds == "REWARD"  ? video.loading
           : kindAds == "INTER" ? interstitial.loading
                                : kindAds == "TEST";
}

bool AdmobWrapper::IsLoaded(const std::string& kindAds) const {
    return kindAds == "REWARD"  ? video.CanShow()
           : kindAds == "INTER" ? interstitial.CanShow()
                                : kindAds == "TEST";
}

// A video loaded at second 10 can be shown once the clock is past 12, not at 12 itself.
bool AdmobWrapper::IsCanShow(const std::string& kindAds) const {
    return timeStartApp > lastTimeLoadedAds + secondsFromLoadToShow && IsLoaded(kindAds);
}

void AdmobWrapper::Update() {
    timeStartApp = The<Clock>().RealTime();
}

// "REWARD" and "TEST" share the video slot. An interstitial that is asked for too early is dropped
// and neither callback is called: with the usual 70 seconds, one shown at 100 allows the next load
// from 170.
void AdmobWrapper::Load(const std::string&, const std::string& kindAds, Callback onLoaded, OnFail onFail) {
    if (kindAds == "REWARD" || kindAds == "TEST")
        RequestAd(video, kindAds == "REWARD", std::move(onLoaded), std::move(onFail));
    else if (kindAds == "INTER" && lastTimeShowInterAds + IntervalShowInterAds <= timeStartApp)
        RequestAd(interstitial, true, std::move(onLoaded), std::move(onFail));
}

void AdmobWrapper::RequestAd(Format& format, bool delaysShows, Callback onLoaded, OnFail onFail) {
    // One load at a time for a slot. A second request is dropped together with its callbacks.
    if (std::exchange(format.loading, true))
        return;
    format.ad.reset();
    if (!The<GameInfo>().gdprConsented)
        network->Configure({.underAgeOfConsent = false, .childDirected = false});

    // The slot is filled, marked as free and listened to before the caller is told, because the
    // caller may show the advertisement right away. Holding `format` by reference works because
    // both slots are members.
    const auto loaded = [this, &format, delaysShows, onLoaded](Owned<LoadedAd> ad) {
        format.ad = std::move(ad);
        format.loading = false;
        &format == &video ? ListenToVideo() : ListenToInterstitial();
        if (delaysShows)
            lastTimeLoadedAds = timeStartApp;
        if (onLoaded)
            onLoaded();
    };
    // The mark is cleared first, so that `onFail` may start another load.
    const auto failed = [this, &format, onFail](const std::string& error) {
        format.loading = false;
        if (&format == &video)
            isOpen = false;
        if (onFail)
            onFail(error);
    };
    network->Load(format.type, The<Services>().Get(format.adUnitKey), loaded, failed);
}

void AdmobWrapper::ListenToVideo() {
    video.ad->onOpened.Add(*this, [this] { rewardedVideoShown.Raise(); });
    video.ad->onPaid.Add(*this, AdRevenue::HandleAdPaidEventReward);
    // The closing of a video is passed on a frame later, while that of an interstitial is passed
    // on at once.
    video.ad->onClosed.Add(*this, [this] {
        isOpen = false;
        TellNextFrame(rewardedVideoClosed, video.onClosed);
    });
}

void AdmobWrapper::ListenToInterstitial() {
    interstitial.ad->onOpened.Add(*this, [this] { interShown.Raise(); });
    interstitial.ad->onPaid.Add(*this, AdRevenue::HandleAdPaidEventInter);
    interstitial.ad->onClosed.Add(*this, [this] { Tell(interClosed, interstitial.onClosed); });
}

void AdmobWrapper::TellNextFrame(const Event<>& observers, const Callback& current) {
    Timer::InFrames(*this, 1, [&observers, current] { Tell(observers, current); });
}

// Where nothing is ready, nothing happens and neither callback is called, so callers have to ask
// first.
void AdmobWrapper::Show(const std::string&, const std::string& kindAds, Callback onFinished,
                        Callback onClosed) {
    if ((kindAds == "REWARD" || kindAds == "TEST") && video.CanShow()) {
        video.onFinished = std::move(onFinished);
        video.onClosed = std::move(onClosed);
        // A "TEST" show leaves the mark as it was.
        isOpen = isOpen || kindAds == "REWARD";
        // The network may call back after the wrapper is gone, so the reference is checked first.
        video.ad->Show([self = Ref(this)] {
            if (self)
                self->TellNextFrame(self->rewardedVideoFinished, self->video.onFinished);
        });
    } else if (kindAds == "INTER" && interstitial.CanShow()) {
        // An interstitial has no use for `onFinished`; its closing is the only thing reported to
        // the caller.
        interstitial.onClosed = std::move(onClosed);
        lastTimeShowInterAds = timeStartApp;
        interstitial.ad->Show({});
    }
}
