#pragma once

#include "engine/core/Event.h"
#include "engine/core/Owned.h"
#include "foundation/ads/AdsKeys.h"

/// What the network pays for one showing.
struct AdPayment {
    int64_t micros = 0; ///< Millionths of the currency.
    std::string currency;
};

/// One advertisement that has been loaded. It can be shown once.
class LoadedAd : public Tracked {
public:
    Event<> onOpened, onClosed;
    Event<const AdPayment&> onPaid;

    virtual bool CanShow() const = 0;
    /// The reward may come after the closing, also when this object has ended by then.
    virtual void Show(std::function<void()> onReward) = 0;
};

/// Where advertisements come from. It answers and notifies on the main thread only.
class IAdNetwork {
public:
    struct Audience {
        bool underAgeOfConsent = false;
        bool childDirected = false;
    };
    using OnLoaded = std::function<void(Owned<LoadedAd>)>;
    using OnText = std::function<void(const std::string&)>;

    virtual ~IAdNetwork() = default;

    virtual void Initialize(OnText onStatus) = 0;
    /// Holds for all later loads.
    virtual void Configure(Audience audience) = 0;
    /// Answers with exactly one of the two calls.
    virtual void Load(TypeAds format, const std::string& adUnit, OnLoaded onLoaded, OnText onError) = 0;
};
