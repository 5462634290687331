#include "shop/offers/GateKeysOfferUI.h"

#include "player/GameData.h"

COMPONENT(GateKeysOfferUI, priceColor, lackColor)

void GateKeysOfferUI::Awake() {
    Wire(*this, GetNode());
    The<GameData>().Objects.Registry(*this);
}

void GateKeysOfferUI::OnDestroy() {
    The<GameData>().Objects.Unregistry(*this);
}

void GateKeysOfferUI::SetAffordable(int index, bool affordable) const {
    if (const auto label = PriceLabel(index))
        label->color = affordable ? priceColor : lackColor;
}
