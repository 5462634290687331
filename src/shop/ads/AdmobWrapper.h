#pragma once

#include "foundation/ads/IMyAdvertisement.h"
#include "shop/ads/IAdNetwork.h"

/// The game's side of the advertising network: what is loading, what is held, and when it may be shown.
/// The kinds are "REWARD", "INTER", and "TEST", a rewarded video for benches.
class AdmobWrapper : public Tracked, public IMyAdvertisement {
public:
    /// For observers. They hear it before the callback of the present `Show`.
    Event<> rewardedVideoShown, rewardedVideoFinished, rewardedVideoClosed;
    Event<> interShown, interClosed;

    /// With the desktop's stand-in for a network.
    AdmobWrapper();
    explicit AdmobWrapper(Owned<IAdNetwork> network);

    bool IsInit() const { return isInit; }
    /// Whether a rewarded video is on the screen.
    bool IsOpen() const override { return isOpen; }
    bool IsLoading(const std::string& kindAds) const override;
    bool IsLoaded(const std::string& kindAds) const override;
    /// Nothing can be shown for two seconds after a load of either format.
    bool IsCanShow(const std::string& kindAds) const override;
    /// Ignored without a callback while that format loads, and too soon after the last interstitial.
    void Load(const std::string& place, const std::string& kindAds, Callback onLoaded,
              OnFail onFail) override;
    /// Calls nothing where no advertisement of that format is held.
    void Show(const std::string& place, const std::string& kindAds, Callback onFinished,
              Callback onClosed) override;
    void Update() override;

private:
    struct Format {
        TypeAds type;
        const char* adUnitKey;
        Owned<LoadedAd> ad = nullptr;
        bool loading = false;
        Callback onFinished = {}, onClosed = {};

        bool CanShow() const { return ad && ad->CanShow(); }
    };

    void RequestAd(Format& format, bool delaysShows, Callback onLoaded, OnFail onFail);
    void ListenToVideo();
    void ListenToInterstitial();
    void TellNextFrame(const Event<>& observers, const Callback& current);

    Owned<IAdNetwork> network;
    Format video{TypeAds::REWARD, "adUnitRewarded"};
    Format interstitial{TypeAds::INTER, "adUnitInterstitial"};
    bool isInit = false;
    bool isOpen = false;

    // Real seconds since the start, as of the last `Update`.
    float timeStartApp = 0;
    float lastTimeLoadedAds = 0;
    float lastTimeShowInterAds = 0;
};
