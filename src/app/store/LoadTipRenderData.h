#pragma once

#include "engine/fields/Fields.h"

/// A tip of the loading screen, and for whom it is meant.
struct LoadTipRenderData {
    std::string keyTextTip;
    std::string keyImageTip;
    /// The tip is shown within this range of experience, both ends included.
    int minExpirence = 0;
    int maxExpirence = std::numeric_limits<int>::max();

    FIELDS(keyTextTip, keyImageTip, minExpirence, maxExpirence)
};
