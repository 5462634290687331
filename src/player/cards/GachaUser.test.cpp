/*
 * Checks the limits of the energy, the order of counting and announcing cards, and the path of a
 * hero from its first card through an upgrade to the saved text and back.
 */
#include "player/cards/GachaUser.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("energy stays between nothing and its cap") {
    GachaUser cards;
    // A new user starts with 200, so this leaves 190, and adding 30 stops at the cap.
    cards.SpendEnergy(10);
    cards.AddEnergy(30);
    CHECK(cards.Energy() == 200);
    // Stops at 0 instead of going negative, so the next line makes exactly 5.
    cards.AddEnergy(-500);
    cards.AddEnergy(5);
    CHECK_THROWS_WITH(cards.SpendEnergy(10), "Not enough energy");
    CHECK(cards.Energy() == 5);
}

TEST_CASE("cards are counted first and announced one by one") {
    HeadlessGame game;
    GachaUser cards;
    std::vector<int> seen;
    cards.OnGetCard().Add(game, [&](const std::string& id) { seen.push_back(cards.GetCardCount(id)); });
    cards.AddCard("worker", 3);
    // All three cards are counted before the first event, so the listener sees 3 each time and not
    // 1, 2, 3.
    CHECK(seen == std::vector{3, 3, 3});

    CHECK_FALSE(cards.RemoveCards("worker", 4));
    CHECK(cards.RemoveCards("worker", 3));
    CHECK(cards.Cards.empty());
}

TEST_CASE("a hero joins once, grows with its level and is stored with the cards") {
    HeadlessGame game;
    GachaUser cards;
    cards.AddCard({"heroRobin", Rarity::Legendary});
    cards.AddCard({"heroRobin", Rarity::Legendary});
    const auto robin = cards.Heroes().FirstFree("heroRobin");
    REQUIRE(robin);
    // A level takes five cards, so four change nothing.
    CHECK_FALSE(robin->TryUpgrade(4));
    CHECK(robin->TryUpgrade(5));
    // At level 2 the ability is worth 15.1 percent, and 1 + 15.1 / 100 = 1.151.
    CHECK(robin->GetFieldGrowSpeedMultiplier() == doctest::Approx(1.151f));
    CHECK(robin->GetMillCapacityAdd() == 2);
    // An ability that the hero lacks gives a neutral factor.
    CHECK(robin->GetWallArmorAddMultiplier() == 1);
    robin->Place = HeroPlace::Field;

    GachaUser read;
    // This card must be gone after `Read`, which replaces the contents and does not merge them.
    read.AddCard("gateKey", 1);
    REQUIRE(read.Read(cards.Write()));
    CHECK(read.Heroes().IsBusy("heroRobin"));
    // The place is stored as its number in the enum, where `Field` is 2.
    CHECK(
        ToJson(read) ==
        R"({"Energy":200,"Cards":{"heroRobin":2},"Heroes":{"List":[{"Id":"heroRobin","Level":2,"Place":2}]}})");
}
