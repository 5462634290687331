#include "shop/Sale.h"

#include "app/Game.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "player/server/IServerAPI.h"
#include "screens/top/TopMenuUI.h"

namespace {

/// Keeps a quick second press from taking a product twice.
struct UnansweredSale {
    Ref<Tracked> question;
};

Routine Settle(Sale sale, Request<bool> record, Owned<Tracked> question, Owned<Tracked> /*goldRests*/) {
    const auto granted = co_await record.Answer();
    question.reset();
    if (granted != true)
        co_return sale.onRefused(!granted);
    if (sale.reported)
        Log::AddEvent("shop", "purchased",
                      {{"Currency", SafeCurrency(sale.product.Currency)},
                       {"Price", fmt::format("{}", sale.product.Viewprice)},
                       {"ProductID", sale.product.ID}});
    co_await sale.showReward();
}

} // namespace

void Sale::Start() const {
    auto& unanswered = The<UnansweredSale>().question;
    if (unanswered)
        return onRefused(false);
    auto question = Make<Tracked>();
    unanswered = question;
    Launch(Settle(*this, game->Server->SavePurchasing(game->User->Profile().ID, product.ID, ""),
                  std::move(question), TopMenuUI::RestGold()));
}

std::string SafeCurrency(const std::string& currency) {
    return currency.substr(0, 3);
}
