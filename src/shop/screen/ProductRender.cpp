/*
 * Builds a product's tile from its look inside its place, and puts a copy of the place's price
 * label into the tile's button.
 */
#include "shop/screen/ProductRender.h"

#include "engine/paint/Image.h"
#include "engine/scene/Templates.h"

COMPONENT(PlaceSettings, numberPlace, price)
COMPONENT(ItemRenderSettings, id, amount, buttonItem, mark)

ProductRender::ProductRender(Product shown, const ItemRenderSettings& look, const PlaceSettings& place)
    : product(std::move(shown)), tile(Instantiate(look.GetNode(), place.GetNode())),
      settings(tile->Get<ItemRenderSettings>()),
      priceLabel(Instantiate(place.price->GetNode(), Btn().GetNode())->Get<Label>()) {
    Amount(product.Amount);
}

void ProductRender::ShowPrice(const Shop::Price& price) const {
    priceLabel->SetText(price.currency);
    // Searches among all, since an empty sign switches the icon off and a later price may need it
    // again.
    if (const auto icon = Btn().GetNode().GetInChildren<Image>(Among::All)) {
        icon->sprite = price.sign;
        icon->GetNode().SetActive(!price.sign.empty());
    }
}

// A hidden tile does not count, which lets its place fold.
bool ProductRender::IsShownIn(const PlaceSettings& place) const {
    return tile->ActiveSelf() && product.Place == place.numberPlace;
}
