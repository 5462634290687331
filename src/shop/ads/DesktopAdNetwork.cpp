/*
 * Answers each load with an advertisement that opens a page of the game when shown. The page's end
 * and closing become the reward and `onClosed`, and a payment of zero follows the opening.
 */
#include "shop/ads/DesktopAdNetwork.h"

#include "engine/scene/Templates.h"
#include "shop/ads/AdStandInPage.h"

namespace {

constexpr float secondsOfVideo = 5;
constexpr float secondsOfInterstitial = 1.5f;

class StandInAd : public LoadedAd {
public:
    explicit StandInAd(TypeAds format) : rewarded(format == TypeAds::REWARD) {}

    bool CanShow() const override { return !spent; }

    void Show(std::function<void()> onReward) override {
        spent = true;
        const auto page = Instantiate("screens/AdStandIn")->Get<AdStandInPage>();
        page->Play(rewarded ? secondsOfVideo : secondsOfInterstitial, rewarded);
        // The observer belongs to the page and uses nothing of this object, so the reward does not
        // depend on the advertisement still being there.
        if (rewarded)
            page->onPlayedToEnd.Add(*page, std::move(onReward));
        page->onClosed.Add(*this, [this] { onClosed.Raise(); });
        onOpened.Raise();
        onPaid.Raise({0, "USD"});
    }

private:
    bool rewarded;
    bool spent = false;
};

} // namespace

void DesktopAdNetwork::Initialize(OnText onStatus) {
    onStatus("the desktop stand-in is ready");
}

void DesktopAdNetwork::Load(TypeAds format, const std::string&, OnLoaded onLoaded, OnText) {
    Timer::InFrames(*this, 1, [format, onLoaded] { onLoaded(Make<StandInAd>(format)); });
}
