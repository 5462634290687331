#include "shop/offers/GateKeysOfferUI.h"

#include "player/GameData.h"
#include "screens/registry/GameRegister.h"
#include "screens/top/ISettlementStock.h"

COMPONENT(GateKeysOfferUI, priceColor, lackColor, line)

void GateKeysOfferUI::Awake() {
    Wire(*this, GetNode());
    The<GameData>().Objects.Registry(*this);
    const auto settlement = The<GameRegister>().Objects.Get<ISettlementStock>();
    const auto stock = settlement ? settlement->Stock() : std::nullopt;
    if (stock && stock->full)
        line->SetKey("Village.Full");
}

void GateKeysOfferUI::SetAffordable(int index, bool affordable) const {
    if (!Has(index))
        return;
    BuyButton(index).interactable = affordable;
    if (const auto label = PriceLabel(index))
        label->color = affordable ? priceColor : lackColor;
}
