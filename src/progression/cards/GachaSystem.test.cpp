/*
 * Checks the lottery without a scene: the price of a roll, the guarantees with their pity, and the
 * shares of rarities and cards over many rolls. Exact cases feed chosen rarities to Settle, which
 * needs neither luck nor energy, while the statistical one goes through Roll.
 */
#include "progression/cards/GachaSystem.h"

#include "player/cards/GachaConfig.h"
#include "player/cards/GachaUser.h"
#include "testing/HeadlessGame.h"

namespace {

struct Lottery : HeadlessGame {
    GachaUser user;
    GachaSystem gacha{user};

    void Draw(Rarity drawn, int times) {
        while (times-- > 0)
            gacha.Settle(drawn);
    }
};

} // namespace

TEST_CASE_FIXTURE(Lottery, "a roll costs ten energy and brings one card, and with less it changes nothing") {
    user.SetEnergy(19);
    const ResourceCard card = gacha.Roll();
    CHECK(user.Energy() == 9);
    CHECK(user.GetCardCount(card.Id) == 1);
    CHECK(GachaConfig::RarityOf(card.Id) == card.Rarity);

    // The whole user is compared as text, so any change made by the failed roll would show.
    const std::string before = user.Write();
    const float pity = gacha.PityLegendary();
    CHECK_THROWS_WITH(gacha.Roll(), "Not enough energy");
    CHECK(user.Write() == before);
    CHECK(gacha.PityLegendary() == pity);
}

TEST_CASE("a guarantee lifts a lower draw and clears the pity, and leaves a draw that is good enough alone") {
    using enum Rarity;
    const struct {
        int roll;
        Rarity drawn, got;
        // Each roll adds 0.3: nine give 2.7, ten give 3, and by 149 the caps of 12 and 5 are
        // reached.
        float pityEpic, pityLegendary;
    } cases[] = {{9, Common, Common, 2.7f, 2.7f}, {10, Uncommon, Rare, 0, 0},
                 {10, Rare, Rare, 3, 3},          {10, Epic, Epic, 0, 3},
                 {9, Legendary, Legendary, 0, 0}, {149, Rare, Rare, 12, 5},
                 {150, Common, Epic, 0, 0},       {150, Epic, Epic, 0, 5},
                 {250, Epic, Legendary, 0, 0},    {750, Common, Legendary, 0, 0}};
    Lottery lottery;
    for (const auto& each : cases) {
        CAPTURE(each.roll);
        // A new system puts the counter and both pities back to 0 for each row.
        lottery.gacha = GachaSystem(lottery.user);
        // Rare draws already satisfy the guarantee of every 10th roll, so they let the pity grow
        // undisturbed.
        lottery.Draw(Rare, each.roll - 1);
        CHECK(lottery.gacha.Settle(each.drawn) == each.got);
        CHECK(lottery.gacha.PityEpic() == doctest::Approx(each.pityEpic));
        CHECK(lottery.gacha.PityLegendary() == doctest::Approx(each.pityLegendary));
    }
}

TEST_CASE_FIXTURE(Lottery, "rarities and cards come in the shares that weights, pity and guarantees give") {
    constexpr int rolls = 40'000;
    std::map<Rarity, double> percent;
    for (int roll = 0; roll < rolls; ++roll) {
        // Starting afresh every 20 rolls keeps the 150th and 250th out, so just the rare
        // guarantee, at rolls 10 and 20, shapes the shares.
        if (roll % 20 == 0)
            gacha = GachaSystem(user);
        user.AddEnergy(GachaConfig::ClickCost);
        percent[gacha.Roll().Rarity] += 100.0 / rolls;
    }
    // The shares stand in the order of the enum's values from 0, and may be off by 0.6 percentage
    // points.
    for (int rarity = 0; const double expected : {53.1, 22.0, 18.0, 5.0, 1.9})
        CHECK(std::abs(percent[static_cast<Rarity>(rarity++)] - expected) < 0.6);
    for (const auto& [rarity, pool] : GachaConfig::Pools())
        for (const auto& [card, weight] : pool)
            CHECK(user.GetCardCount(card) > 0);
    CHECK(1.0 * user.GetCardCount("tileBooster30") / user.GetCardCount("tileBooster60") ==
          doctest::Approx(2).epsilon(0.12));
}
