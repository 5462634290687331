/*
 * Holds a product together with its tile and passes the screen's calls on to the parts of that
 * tile. It owns the tile's node, while the settings and the price label are references into it.
 */
#pragma once

#include "engine/scene/OwnNode.h"
#include "shop/Shop.h"
#include "shop/screen/ShopRenderSettings.h"

/// The tile of one product on the shop's screen.
class ProductRender : public Tracked {
public:
    const Product product;

    ProductRender(Product product, const ItemRenderSettings& look, const PlaceSettings& place);

    /// The `IDview` of its product.
    const std::string& ID() const { return settings->id; }
    Button& Btn() const { return *settings->buttonItem; }

    void Amount(int amount) const { settings->amount->AddValue(amount); }
    void ShowPrice(const Shop::Price& price) const;
    void Lock(bool locking) const { Btn().interactable = !locking; }
    void ShowState(Availability state) const { settings->mark->Show(state, Btn()); }
    void Show() const { tile->SetActive(true); }
    void Hide() const { tile->SetActive(false); }
    bool IsShownIn(const PlaceSettings& place) const;

private:
    // Must stay the first of these three: members are built in the order of declaration, and the
    // others are found through it.
    OwnNode tile;
    Ref<ItemRenderSettings> settings;
    Ref<Label> priceLabel;
};
