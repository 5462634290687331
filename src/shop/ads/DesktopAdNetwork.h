#pragma once

#include "shop/ads/IAdNetwork.h"

/// Stands in for an advertising network. It sends nothing anywhere, earns nothing, and shows a page of the
/// game's own in place of each advertisement.
class DesktopAdNetwork : public Tracked, public IAdNetwork {
public:
    void Initialize(OnText onStatus) override;
    void Configure(Audience) override {}
    /// Succeeds on the next frame.
    void Load(TypeAds format, const std::string& adUnit, OnLoaded onLoaded, OnText onError) override;
};
