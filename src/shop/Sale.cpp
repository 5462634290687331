#include "shop/Sale.h"

#include "app/Game.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "player/server/IServerAPI.h"

namespace {

/// Keeps a quick second press from taking a product twice.
struct UnansweredSale {
    std::weak_ptr<void> question;
};

void Report(const Product& product) {
    Log::AddEvent("shop", "purchased",
                  {{"Currency", SafeCurrency(product.Currency)},
                   {"Price", fmt::format("{}", product.Viewprice)},
                   {"ProductID", product.ID}});
    if (product.Currency.size() != 3)
        Game::SendLog("No Valid", "Currency is not correct : " + product.Currency, "").Run();
}

} // namespace

Request<bool> RecordSale(const Game& game, const Product& product, bool reported) {
    auto& unanswered = The<UnansweredSale>().question;
    if (!unanswered.expired())
        return Request<bool>::Ready(false);
    const auto question = std::make_shared<bool>();
    unanswered = question;
    auto record = game.Server->SavePurchasing(game.User->Profile().ID, product.ID, "");
    record.OnOk(game, [question, product, reported](bool granted) {
        if (granted && reported)
            Report(product);
    });
    return record;
}

std::string SafeCurrency(const std::string& currency) {
    return currency.substr(0, 3);
}
