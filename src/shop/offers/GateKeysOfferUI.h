#pragma once

#include "shop/offers/OfferSlots.h"

/// The base's window of gate keys. It registers in `GameData::Objects` when it wakes, and whoever hears that
/// fills it.
class GateKeysOfferUI : public Component, public OfferSlots {
public:
    Color priceColor, lackColor;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    void SetAffordable(int index, bool affordable) const;
};
