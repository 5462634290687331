/*
 * Buys one product of every kind through the screens, as a player would, and compares what was
 * shown with what the saved record gained. Goods are counted in one map from id to number, whether
 * they come from the record or from a window. A method of the fixture opens the right screen,
 * reads the promised amounts, presses buy and returns the goods. The table at the end runs these
 * methods, each row in a new game, and also compares the events heard and the number of payments.
 */
#include "engine/paint/Image.h"
#include "player/GameData.h"
#include "progression/heroes/CardSpriteDB.h"
#include "screens/rewards/PartLook.h"
#include "shop/offers/OffersArmyUI.h"
#include "testing/ShopGame.h"

#include <doctest/doctest.h>

namespace {

/// Gold under "gold", parts under their icons, cards under their ids.
using Goods = std::map<std::string, int>;

// What was gained between two counts. An id that is in `before` alone comes out negative: gold 500
// less gold 800 and one card gives gold -300 and card -1, so a loss shows up as well as a gain.
Goods operator-(Goods after, const Goods& before) {
    for (const auto& [id, count] : before)
        after[id] -= count;
    // Goods that did not change must vanish, since a map that holds an id with 0 is not equal to a
    // map without it.
    std::erase_if(after, [](const auto& entry) { return entry.second == 0; });
    return after;
}

// Everything here reads the labels before it presses buy, so that the promise is what the player
// saw and not what the purchase changed.
struct Taking : ShopGame {
    Goods SavedGoods() const {
        const auto saved = Saved();
        Goods goods{{"gold", saved->MoneyPoint}};
        // Stacks are counted under their icon, because a window shows a picture and no part id.
        // The sum covers ids that share an icon.
        for (const auto& stack : saved->PartsShip)
            if (stack.Count > 0)
                goods[PartLook::Icon(stack.ID)] += stack.Count;
        GachaUser cards;
        REQUIRE(cards.Read(saved->GachaUserJson));
        for (const auto& [id, count] : cards.Cards)
            goods[id] += count;
        return goods;
    }

    // Waits for the box and presses Ok until it is gone. The first press comes before the first
    // reading, so the window's opening state is not counted. A picture that turns up twice is
    // added up.
    Goods EmptyBox() {
        REQUIRE(Until([] { return bool(Up("RewardBox")); }));
        Goods shown;
        while (true) {
            ClickOn("RewardBox", "Ok");
            Seconds(0.3);
            if (!Up("RewardBox"))
                return shown;
            shown[Up("RewardBox")->Find("Card/Frame/Picture")->Get<Image>()->sprite] +=
                std::stoi(Text("RewardBox", "Card/Frame/Count/Label"));
        }
    }

    // `amount` is the path of the pack whose label is read. `buy` is put straight before "Buy", so
    // it is either empty or ends in a slash: "Packs/Free/" gives "Packs/Free/Buy".
    Goods GoldOffer(const char* button, const char* screen, const std::string& amount,
                    const std::string& buy) {
        Press(button);
        Frames(3);
        const int promised = std::stoi(Text(screen, amount + "/Amount/Label"));
        ClickOn(screen, buy + "Buy");
        CHECK(ConfirmGold() == promised);
        return {{"gold", promised}};
    }

    /// The smaller ones come first.
    void TookYesterday(const std::string& product) {
        Me().TransactionHistory.Add({.ID = product}, {}, The<Clock>().UtcNow() - TimeSpan::FromDays(1));
    }

    // One label stands for the whole pack: with 5 on it and three different pictures, the promise
    // is 5 of each. The big pack needs the small one in the history first.
    Goods Armour(const std::string& pack) {
        if (pack == "Packs/Big")
            TookYesterday("equip_small");
        Press("Equipment");
        Goods promised;
        for (Node& piece : Up("StandartOfferEquip(Coins)")->Find(pack + "/Picture")->Children())
            promised[piece.Get<Image>()->sprite] =
                std::stoi(Text("StandartOfferEquip(Coins)", pack + "/Amount/Label"));
        ClickOn("StandartOfferEquip(Coins)", pack + "/Buy");
        CHECK(EmptyBox() == promised);
        return promised;
    }

    // Taking bundle 2 first puts bundles 0 and 1 into the history. The tile's icon must also be
    // the sprite of the card that it stands for.
    Goods Army(int index) {
        Press("Army");
        const auto& bundles = Up("OffersArmyUI")->Get<OffersArmyUI>()->bundles;
        const auto& bundle = bundles.at(index);
        for (int smaller = 0; smaller < index; ++smaller)
            TookYesterday(bundles[smaller].bundleId);
        Goods promised;
        for (const auto& card : bundle.cards) {
            const Node& tile = card.button->GetNode();
            CHECK(tile.Find("Icon")->Get<Image>()->sprite == CardSpriteDB::GetSprite(card.cardId));
            promised[card.cardId] = std::stoi(tile.Find("Count/Label")->Get<Label>()->Text());
        }
        Seconds(1.1);
        Click(bundle.buyButton->GetNode());
        return promised;
    }

    // Gold is the price here, so it is promised as a loss: 3 keys for 500 gold are gateKey 3 and
    // gold -500, which is also how the difference of the records comes out.
    Goods Keys() {
        Press("Keys");
        const Goods promised{{"gateKey", std::stoi(Text("OfferGateKeysUI", "Packs/More/Amount/Label"))},
                             {"gold", -std::stoi(Text("OfferGateKeysUI", "Packs/More/Buy/Label"))}};
        ClickOn("OfferGateKeysUI", "Packs/More/Buy");
        CHECK(std::stoi(Text("RewardGateKeys", "Amount")) == promised.at("gateKey"));
        return promised;
    }

    // A place whose name starts with "deal" opens a box, and another place a gold window. Both are
    // summed, because the tile promises one number even where the box holds several kinds of
    // parts.
    Goods FromShop(const std::string& place) {
        Press("New player");
        Seconds(2.5);
        Press("Shop");
        const auto tile = Up("Shop")->FindBelow(place);
        const int promised = std::stoi(tile->FindBelow("Amount")->Find("Label")->Get<Label>()->Text());
        Click(tile->FindBelow("Buy"));
        const Goods shown = place.starts_with("deal") ? EmptyBox() : Goods{{"gold", ConfirmGold()}};
        int sum = 0;
        for (const auto& [id, count] : shown)
            sum += count;
        CHECK(sum == promised);
        Seconds(1.5);
        // A deal is withdrawn once it is bought, while a gold pack stays on its shelf.
        CHECK(tile->ActiveSelf() != place.starts_with("deal"));
        return shown;
    }
};

} // namespace

TEST_CASE("every kind of product adds to the saved record just what its screen has shown") {
    struct Case {
        std::function<Goods(Taking&)> take;
        const char* heard;
        int payments = 1;
    };
    constexpr auto triple = "StandartOfferGold(Coins)";
    const Case cases[] = {
        {[](Taking& t) { return t.GoldOffer("Gold offer", triple, "Packs/Free", "Packs/Free/"); },
         "gold 200;bought;", 0},
        {[](Taking& t) {
             // The smaller pack goes into the history before the screen is opened, so that the
             // huge one can be taken.
             t.TookYesterday("gold2");
             return t.GoldOffer("Gold offer", triple, "Packs/Huge", "Packs/Huge/");
         },
         "gold4 19.99 usd;gold 30000;bought;"},
        {[](Taking& t) { return t.GoldOffer("Remove ads", "RemoveAdsOffer", "Stage", ""); },
         "removeads 1.99 usd;gold 2000;bought;"},
        {[](Taking& t) { return t.GoldOffer("Limited offer", "LimitedOffer", "Stage", ""); },
         "offer1 1.99 usd;gold 6000;bought;"},
        {[](Taking& t) { return t.Armour("Packs/Small"); }, "equip_small 1.99 usd;bought;"},
        {[](Taking& t) { return t.Armour("Packs/Big"); }, "equip_big 9.99 usd;bought;"},
        {[](Taking& t) { return t.Army(0); }, "offer_army_small 4.99 usd;"},
        {[](Taking& t) { return t.Army(1); }, "offer_army_great 9.99 usd;"},
        {[](Taking& t) { return t.Army(2); }, "offer_army_epic 19.99 usd;"},
        {[](Taking& t) { return t.Army(3); }, "offer_army_legend 49.99 usd;"},
        {[](Taking& t) { return t.Keys(); }, ""},
        {[](Taking& t) { return t.FromShop("deal1"); }, "bought;", 0},
        {[](Taking& t) { return t.FromShop("deal2"); }, "bought;"},
        {[](Taking& t) { return t.FromShop("deal3"); }, "boxparts30_lvl1 0.99 usd;bought;"},
        {[](Taking& t) { return t.FromShop("gold2"); }, "gold2 4.99 usd;gold 6000;bought;"}};
    for (const auto& row : cases) {
        // The row's index, which tells a failure's row, as the rows have no names.
        CAPTURE(&row - cases);
        Taking game;
        const auto before = game.SavedGoods();
        const auto shown = row.take(game);
        game.Seconds(0.3);
        // Two empty maps would be equal, so a purchase that showed nothing and saved nothing has
        // to fail here.
        CHECK(!shown.empty());
        CHECK(game.SavedGoods() - before == shown);
        CHECK(game.heard == row.heard);
        // Payments are not only money: the keys bought for gold and the watched video expect 1
        // too. The free gold and the free deal expect 0.
        CHECK(game.Saved()->Payments == row.payments);
    }
}
