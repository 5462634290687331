#pragma once

#include "engine/fields/Fields.h"

enum class TypeAds { REWARD, INTER };

/// The advertising network's key for one placement.
struct AdsKey {
    std::string placement;
    TypeAds type = TypeAds::REWARD;
    std::string key;

    FIELDS(placement, type, key)
};

struct AdsKeys {
    std::vector<AdsKey> keys;

    FIELDS(keys)
};
