#pragma once

#include <functional>
#include <string>

/// Loads and shows advertisements. A kind is a text such as "REWARD" or "INTER"; any callback may be empty.
class IMyAdvertisement {
public:
    using Callback = std::function<void()>;
    using OnFail = std::function<void(const std::string& error)>;

    virtual ~IMyAdvertisement() = default;

    /// The least seconds between two interstitials.
    float IntervalShowInterAds = 0;

    /// Whether an advertisement is on the screen.
    virtual bool IsOpen() const = 0;
    virtual bool IsLoading(const std::string& kindAds) const = 0;
    virtual bool IsLoaded(const std::string& kindAds) const = 0;
    virtual bool IsCanShow(const std::string& kindAds) const = 0;
    virtual void Load(const std::string& place, const std::string& kindAds, Callback onLoaded,
                      OnFail onFail) = 0;
    /// `onFinished` is for one that was watched to its end.
    virtual void Show(const std::string& place, const std::string& kindAds, Callback onFinished,
                      Callback onClosed) = 0;
    /// Once a frame.
    virtual void Update() = 0;
};

/// Marks the link to the advertising of one platform.
class IAdertisementBridge {
public:
    virtual ~IAdertisementBridge() = default;
};
