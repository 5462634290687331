#pragma once

#include "foundation/ads/Advertisement.h"

/// Advertising that is always loading, so that nobody ever asks it for more.
class AdvertisementFake : public Advertisement {
public:
    using Advertisement::Advertisement;

    bool IsLoading(const std::string&) const override { return true; }
    bool IsLoaded(const std::string&) const override { return false; }
    bool IsCanShow(const std::string&) const override { return false; }
    void Load(const std::string&, const std::string&, Callback, OnFail) override {}
    void Show(const std::string&, const std::string&, Callback, Callback) override {}
};
