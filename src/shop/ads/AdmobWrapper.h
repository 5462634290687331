#pragma once

#include "engine/core/Event.h"
#include "foundation/ads/IMyAdvertisement.h"

/// The game's side of the advertising network. No network serves a desktop, so every load fails.
class AdmobWrapper : public Tracked, public IMyAdvertisement {
public:
    struct AdInfo {
        double Revenue = 0; ///< US dollars.
        std::string NetworkName;
        std::string AdFormat;
    };

    Event<> rewardedVideoShown, rewardedVideoFinished, rewardedVideoClosed;
    Event<> interShown, interClosed;

    AdmobWrapper();

    bool IsOpen() const override { return false; }
    bool IsLoading(const std::string& kindAds) const override { return kindAds == "TEST"; }
    bool IsLoaded(const std::string& kindAds) const override { return kindAds == "TEST"; }
    bool IsCanShow(const std::string& kindAds) const override { return IsLoaded(kindAds); }
    void Load(const std::string& place, const std::string& kindAds, Callback onLoaded,
              OnFail onFail) override;
    void Show(const std::string&, const std::string&, Callback, Callback) override {}
    void Update() override {}

    /// Tells the social network what an advertisement earned, and of every fifteen their sum.
    void SendFacebookAdImpression(const AdInfo& adInfo);
};
