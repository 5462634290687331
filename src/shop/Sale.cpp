/*
 * Guards against two sales at once and records a purchase on the server. BeginSale gives its
 * caller the hold on turns, and the sale lasts as long as the caller keeps it.
 */
#include "shop/Sale.h"

#include "app/Game.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "player/server/IServerAPI.h"
#include "screens/turns/Turn.h"

namespace {

struct SaleUnderWay : Ref<Tracked> {};

void Report(const Product& product) {
    Log::AddEvent("shop", "purchased",
                  {{"Currency", SafeCurrency(product.Currency)},
                   {"Price", fmt::format("{}", product.Viewprice)},
                   {"ProductID", product.ID}});
    if (product.Currency.size() != 3)
        Game::SendLog("No Valid", "Currency is not correct : " + product.Currency, "").Run();
}

} // namespace

Owned<Tracked> BeginSale() {
    auto& underWay = The<SaleUnderWay>();
    if (underWay)
        return nullptr;
    auto sale = HoldTurns();
    // Keeps a reference only; ownership goes to the caller, and null tells a second caller that a
    // sale is running.
    underWay = {sale};
    return sale;
}

Request<bool> RecordSale(const Game& game, const Product& product, bool reported) {
    auto record = game.Server->SavePurchasing(game.User->Profile().ID, product.ID, "");
    record.OnOk(game, [product, reported](bool granted) {
        // Reported only once the server has granted it.
        if (granted && reported)
            Report(product);
    });
    return record;
}

std::string SafeCurrency(const std::string& currency) {
    // Cuts "EURO" to "EUR"; shorter text stays as it is.
    return currency.substr(0, 3);
}
