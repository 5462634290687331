#pragma once

#include "foundation/ui/Screen.h"
#include "shop/screen/ProductRender.h"

/// The shop's screen: a tile for each product, and an overlay that covers a purchase under way. It knows
/// nothing of the server.
class ShopRender : public ScreenOf<ShopRenderSettings> {
public:
    /// The overlay is up by then, and stays until the purchase is completed or has failed.
    Event<const Product&> onBuyItem;

    ShopRender(const Ref<Node>& pattern, const std::vector<Product>& products);

    bool IsOpen() const { return root->ActiveSelf(); }
    void Show();
    void Dismiss() override { Hide(); }

    /// A product without an item template gets no tile. Only those whose `ID` is their `IDview` keep the tile
    /// that they have.
    void UpdateProducts(const std::vector<Product>& list);
    // These four ignore an id that has no tile.
    void LockItem(const std::string& id, bool enable) const;
    void ShowState(const std::string& id, Availability state) const;
    void HideItem(const std::string& id) const;
    void ShowItem(const std::string& id) const;
    void UpdateTimeDeals(int hours, int minutes) const;
    /// The same for every currency. No tile shows it, because nothing costs real money.
    static std::string GetCurrencySimbol(std::string_view /*currencyName*/) { return "$"; }

    bool IsProcessing() const { return bool(processing); }
    void CreateProcessing();
    void DestroyProcessing() { processing.reset(); }
    /// Calls back when the overlay has ended, with nothing for a product that is no longer listed.
    void CompleteBuyProduct(const std::string& idProduct,
                            std::function<void(const std::optional<Product>&)> onRecieve = {});
    /// Does nothing without an overlay.
    void FailBuyProduct();

private:
    Ref<ProductRender> TileOf(const std::string& id) const;
    void AddTile(const Product& product);
    void ShowPrices() const;
    void FoldEmptyPlaces() const;

    std::vector<Product> products;
    OwnedList<ProductRender> items;
    Owned<Screen> processing;
};
