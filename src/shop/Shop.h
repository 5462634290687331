#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/time/RoutineTask.h"
#include "player/deals/Product.h"
#include "player/profile/ResourcePackage.h"

class Game;
class ShopRender;

/// Holds the products that the server offers to the player, and sells them on the shop's screen. No money is
/// ever taken: a product that is priced in money is given.
class Shop : public Tracked {
public:
    struct Price {
        double amount = 0;
        std::string currency;  ///< The text that the player sees.
        std::string sign = {}; ///< The icon before that text, or empty.
    };
    /// By product id.
    using PriceTable = OrderedMap<std::string, Price>;

    std::vector<Product> Products;
    /// Null until the first `Open`.
    Owned<ShopRender> render;

    /// A reward's last window has closed. The offers raise this and `onUpdateResource` too.
    Event<> onBuyProduct;
    /// A gold window is closing: "gold" and the amount.
    Event<const std::string&, int> onUpdateResource;
    /// The screen is opened again, and the deals may have run out.
    Event<> onDealsTimeOff;

    explicit Shop(Ref<Game> game);

    /// For the whole catalogue, in the present language.
    static PriceTable Prices();

    void LoadProducts(std::vector<Product> list) { Products = std::move(list); }
    /// Skips those whose id is listed already.
    void AddProducts(const std::vector<Product>& list);
    /// Keeps the products that `{"Items":["gold1"]}` names, or all where the text has no such list.
    static std::vector<Product> FilterProducts(std::vector<Product> list, const std::string& json);

    void Open();
    void Close();
    void SetupTimeDayDeal() const;

    /// Sells a special offer of `Products`. It reports success twice: after the gold, and after the box.
    void BuyProduct(const std::string& idProduct, std::function<void(const Product&)> onDone,
                    std::function<void()> onFail);

    /// The gold window of a product that has been recorded.
    Routine ShowGold(int amount);

private:
    Routine KeepItemsCurrent();
    Routine KeepCountingDown();
    bool CanShowVideo() const;
    void RefreshItems() const;

    // ShopSales.cpp
    /// From the record to the last window.
    Routine Buy(Product product);
    Routine BuyOffer(Product product, std::function<void(const Product&)> onDone,
                     std::function<void()> onFail);
    void BuyForVideo(const Product& product);
    Routine DeliverWatched(Product product, ResourcePackage package);
    Routine CompleteOverlay(std::string idProduct);
    Routine ShowBox(std::vector<PartShipData> parts);
    void Withdraw(const std::string& idProduct);

    Ref<Game> game;
    DateTime lastCheckDeals;
    Task adsProductUpdateTask, dealsTime;
};
