#pragma once

#include "shop/ads/IAdNetwork.h"

#include <deque>

/// An advertising network that does nothing by itself: the test answers, fails, rewards, closes and pays, in
/// any order and at any time.
class ScriptedAdNetwork : public Tracked, public IAdNetwork {
public:
    int configured = 0;
    int shown = 0;

    void Initialize(OnText onStatus) override { onStatus("scripted"); }
    void Configure(Audience) override { ++configured; }
    void Load(TypeAds, const std::string&, OnLoaded onLoaded, OnText onError) override {
        loads.push_back({std::move(onLoaded), std::move(onError)});
    }

    size_t LoadsWaiting() const { return loads.size(); }
    // These two end the oldest load.
    void Answer() { TakeLoad().onLoaded(Make<Ad>(*this)); }
    void Fail(const std::string& error) { TakeLoad().onError(error); }

    // These three are for the advertisement that was shown last.
    void Reward() const { reward(); }
    void Close() const { last->onClosed.Raise(); }
    void Pay(int64_t micros, const std::string& currency = "USD") const {
        last->onPaid.Raise({micros, currency});
    }

private:
    struct Waiting {
        OnLoaded onLoaded;
        OnText onError;
    };

    class Ad : public LoadedAd {
    public:
        explicit Ad(ScriptedAdNetwork& network) : network(network) {}

        bool CanShow() const override { return !spent; }
        void Show(std::function<void()> onReward) override {
            spent = true;
            ++network.shown;
            network.last = this;
            network.reward = std::move(onReward);
            onOpened.Raise();
        }

    private:
        ScriptedAdNetwork& network;
        bool spent = false;
    };

    Waiting TakeLoad() {
        auto oldest = std::move(loads.at(0));
        loads.pop_front();
        return oldest;
    }

    std::deque<Waiting> loads;
    Ref<LoadedAd> last;
    std::function<void()> reward;
};
