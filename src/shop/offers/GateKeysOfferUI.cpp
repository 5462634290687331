/*
 * Prepares the gate key window for whoever fills it, warns when the village is full, and colours
 * prices by what the player can afford.
 */
#include "shop/offers/GateKeysOfferUI.h"

#include "player/GameData.h"
#include "screens/registry/GameRegister.h"
#include "screens/top/ISettlementStock.h"

COMPONENT(GateKeysOfferUI, priceColor, lackColor)

void GateKeysOfferUI::Awake() {
    // The slots are wired before registering, because whoever hears of the registration may fill
    // them at once.
    Wire(*this, GetNode());
    The<GameData>().Objects.Registry(*this);
    const auto settlement = The<GameRegister>().Objects.Get<ISettlementStock>();
    const auto stock = settlement ? settlement->Stock() : std::nullopt;
    // There is no room for whom a key would let in.
    if (stock && stock->full)
        GetNode().Get<MultiOfferSettings>()->line->SetKey("Village.Full");
}

void GateKeysOfferUI::SetAffordable(int index, bool affordable) const {
    if (!Has(index))
        return;
    BuyButton(index).interactable = affordable;
    if (const auto label = PriceLabel(index))
        label->color = affordable ? priceColor : lackColor;
}
