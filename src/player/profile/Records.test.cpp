/*
 * Pins down how profiles, friends, offers and transactions are stored, read and looked up. Most
 * cases go through JSON and compare exact text, so renaming or reordering a stored field makes
 * them fail. Cases that touch a profile or the clock create a `HeadlessGame` first, since profiles
 * read the global clock when they are constructed.
 */
#include "player/profile/FightInfo.h"
#include "player/profile/Friends.h"
#include "player/server/IServerAPI.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

// Keeps the keys in their order, so a comparison covers both names and order.
std::string KeysOf(const Json& json) {
    return fmt::format("{}", fmt::join(json.Keys(), " "));
}

} // namespace

TEST_CASE("a profile is stored under the keys that existing saves have") {
    HeadlessGame game;
    CommanderInfo info;
    // Set only to show below that it is not stored: it has no key, and is 0 again after reading.
    info.TotalPay = 7;
    info.Baza.Structures = {{"wall1", 2}};
    info.TransactionHistory.Add({.ID = "gold1"}, "1");
    info.DalyDeals.SetOfferShown("offer1", true);

    const auto json = Json::Parse(ToJson(info));
    CHECK(KeysOf(json) ==
          "Stats Fleet AttackShips Baza PartsShip Payments DalyDeals TotalArmySize ArmySettlementHex "
          "CurrentLevelHexmap LastLoadHexmap TransactionHistory GachaUserJson ID Rank Profession Experience "
          "ExpForNextLevel ExpForCurrentRank Name MoneyPoint MoneyGold MoneyLegend LastVisit AvatarURL "
          "LastServVer AuthorizationType ShowAuthorizationPropose");
    // An empty text is stored as null, not as "".
    CHECK(json["AvatarURL"].IsNull());
    CHECK(json["Baza"].Write() == R"({"Structures":[{"id":"wall1","place":2,"upgrade":null}]})");
    CHECK(json["DalyDeals"]["offers"].Write() ==
          R"([{"productID":"offer1","offerPurchased":false,"offerShown":true,"offerEndDateTime":null}])");
    // The history is written as two lists whose keys differ only in case. Reading takes the first
    // and ignores the second.
    CHECK(KeysOf(json["TransactionHistory"]) == "items Items");
    CHECK(json["TransactionHistory"]["Items"].Items().at(0)["timestampUnixMs"].AsText() ==
          "2026-05-15T12:00:00.0000000Z");

    const auto read = FromJson<CommanderInfo>(json.Write());
    REQUIRE(read);
    CHECK(read->TotalPay == 0);
    CHECK(read->TransactionHistory.Items().size() == 1);
    // Writing what was read must give the same text, so no stored field is lost or altered on the
    // way.
    CHECK(ToJson(*read) == json.Write());
}

TEST_CASE("reading forgives nulls and another case, and never takes the history's second list") {
    HeadlessGame game;
    // Covers null for an object, a nested object and a list, a key in the wrong case, a key
    // present in two cases, and a history with only its second list.
    const auto read = FromJson<CommanderInfo>(
        R"({"Stats":null,"Fleet":{"units":null},"PartsShip":null,"moneyPoint":12,"experience":1,"Experience":2,
            "TransactionHistory":{"Items":[{"TransactionID":"1"}]}})");
    REQUIRE(read);
    CHECK(read->MoneyPoint == 12);
    // The exact key holds 2 and also comes last.
    CHECK(read->Experience == 2);
    // A key that is absent leaves the default of the member.
    CHECK(read->Name == "name dont load!");
    CHECK(read->TransactionHistory.Items().empty());
}

TEST_CASE("single members travel as texts of their own") {
    HeadlessGame game;
    CommanderInfo info;
    info.PartsShip = {{"speed", 1}};
    // The new text replaces the list, so the stack of "speed" is gone afterwards.
    info.SetPartsShipJson(R"([{"ID":"attack","Count":3}])");
    CHECK(info.PartsShipJson() == R"([{"ID":"attack","Count":3}])");
    CHECK_THROWS_AS(info.SetPartsShipJson("[{"), JsonError);

    info.DalyDeals.SetOfferShown("offer1", true);
    // The same empty text is given to both setters: the offers survive it, the parts are cleared.
    info.SetDalyDealsJson("");
    info.SetPartsShipJson("");
    CHECK(info.DalyDeals.HasBeenShown("offer1"));
    CHECK(info.PartsShip.empty());
}

TEST_CASE("parts find their slots") {
    GroupUnitInfo::Unit unit{.armor = GroupUnitInfo::Slot{3}};
    // Comparing addresses proves that the caller gets the unit's own slot and not a copy.
    CHECK(unit.GetSlot("armorLegion") == &*unit.armor);
    // "attack" is a known slot that this unit lacks, hence null; "sails" fits no slot, hence an
    // exception.
    CHECK(unit.GetSlot("attack") == nullptr);
    CHECK_THROWS_AS(unit.GetSlot("sails"), std::out_of_range);
    CHECK_THROWS_WITH(unit.SetSlot("armorLegion", {}), "Slot name 'armorLegion' is not valid.");

    // Set under one name and read under the other, as both share a member.
    unit.SetSlot("explosion", GroupUnitInfo::Slot{5});
    CHECK(unit.GetSlot("attack")->currentRank == 5);
}

TEST_CASE("an offer has one state, and its end comes back in local time") {
    HeadlessGame game;
    auto& clock = The<Clock>();
    // Three hours between local time and UTC, so that mixing up the two would show.
    clock.utcOffset = TimeSpan::FromHours(3);
    DalyDeals deals;
    deals.SetOfferPurchased("offer2", true);
    CHECK(deals.HasBeenPurchased("offer2"));
    CHECK_FALSE(deals.HasBeenShown("offer2"));
    // An offer without an end reports the smallest time.
    CHECK(deals.Offer("offer2").OfferEndDateTime() == DateTime::Min());

    // The end goes in as UTC and comes out as local time, three hours later on the clock. Asking
    // for the same offer again must find the existing entry, so the list still has one.
    deals.Offer("offer2").SetOfferEndDateTime(clock.UtcNow());
    REQUIRE(deals.offers.size() == 1);
    CHECK(deals.offers[0].OfferEndDateTime() == clock.LocalNow());
}

TEST_CASE("the history finds transactions by product and time") {
    HeadlessGame game;
    const auto now = The<Clock>().UtcNow();
    TransactionsHistory history;
    // Without an ID of its own, a transaction gets a generated one.
    const auto first = history.Add({.ID = "gold1"}).TransactionID;
    CHECK(first.size() == 36);
    CHECK(history.Add({.ID = "gold2"}, {}, now + TimeSpan{1}).TransactionID != first);
    // An empty ID that is passed on purpose is kept and not replaced by a generated one.
    CHECK(history.Add({.ID = "gold2"}, "", now - TimeSpan{1}).TransactionID.empty());

    CHECK(history.FindByProduct("gold2").size() == 2);
    // Both ends of the range count, so a range of a single moment finds the first entry. The other
    // two lie just after and just before it. This relies on the test clock standing still between
    // the calls.
    REQUIRE(history.FindByDateRange(now, now).size() == 1);
    CHECK(history.FindByDateRange(now, now)[0].TransactionID == first);
}

TEST_CASE("friends travel as a text of their own, which is no part of the record") {
    UserFriends friends;
    friends.SetFriendsJson(R"(["ann", "bo"])");
    CHECK(friends.FriendsJson() == R"(["ann","bo"])");
    CHECK(ToJson(friends) == R"({"ID":"","Friends":["ann","bo"]})");
}
