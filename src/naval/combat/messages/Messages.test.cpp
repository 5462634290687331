/*
 * Checks the messages where data changes its form: ids for new ships, map contents to packed text
 * and back, and JSON answers with nulls and enum numbers. The packed text is compared with a
 * literal, so a change of format fails here even when writing and reading still agree with each
 * other.
 */
#include <doctest/doctest.h>

#include "naval/combat/messages/DrelmachData.h"
#include "naval/combat/messages/QuestSystem.h"
#include "naval/combat/messages/StrategyMapData.h"
#include "naval/combat/packing/Wire.h"

using namespace Tessaron;
using namespace Tessaron::StrategyMapData;

TEST_CASE("new ships take the ids after the greatest of their group") {
    using Ids = std::vector<int>;
    // Each row gives the ids before, the count and the ids after, for shop ship 3 with its base of
    // 3 * 2000 = 6000. After 5999 the next local number is 0, which is kept and gives 6000; after
    // 5998 it is -1, which restarts at 1 and gives 6001.
    const std::tuple<Ids, int, Ids> rows[] = {
        {{}, 1, {6001}},
        {{6004, 6001}, 1, {6004, 6001, 6005}},
        {{5999}, 2, {5999, 6000, 6001}},
        {{5998}, 1, {5998, 6001}},
        {{6001}, -1, {6001}},
    };
    for (const auto& [before, count, after] : rows) {
        NavyData::ShipType group{.IDShopShip = 3};
        for (const int id : before)
            group.Ships.push_back({id});
        group.CreateShips(count);
        CHECK(std::ranges::equal(group.Ships, after, {}, &NavyData::Ship::ID));
        CHECK(group.Quantity == std::ssize(after));
    }
}

TEST_CASE("a map carries its contents as packed text") {
    MapStateMessage message;
    message.WriteEntites({TroopSnapshot{{7, "troop", 1}, 1.f, 3}});
    CHECK(message.Map == "0A15"
                         "AA0607"
                         "550000803F5803"
                         "0807"
                         "120574726F6F70"
                         "1801");

    // The detour through JSON shows that the packed text survives as a string.
    const auto contents = FromJson<MapStateMessage>(ToJson(message))->ReadEntites();
    REQUIRE(contents->size() == 1);
    CHECK(std::get<TroopSnapshot>(contents->front()).KindID == "troop");
    CHECK(std::get<TroopSnapshot>(contents->front()).Territory == 3);

    // Two characters make one byte, so the text is still whole hex but ends too early.
    message.Map.resize(message.Map.size() - 2);
    CHECK_THROWS_AS(message.ReadEntites(), PackError);

    // An empty list packs to an empty text, which reads back as no list at all.
    message.WriteEntites({});
    CHECK(message.Map == "");
    CHECK_FALSE(message.ReadEntites());
}

TEST_CASE("the answers of the services are read with their nulls and their enum numbers") {
    const auto quest =
        FromJson<QuestSystem::QuestData>(R"({"QuestDataID": "q", "Caption": null, "Description": "d",
        "QuestConditions": [{"Stage": 2, "Expr": 16, "Parameter": {"Name": "wins", "Amount": "3"}}]})");
    // The null caption prints as an empty line.
    CHECK(quest->ToString() == "QuestSystem.QuestData\nq\n\nd\n");
    CHECK(quest->QuestConditions.at(0).Expr == QuestSystem::Operator::GreaterThanOrEqual);
    CHECK(quest->QuestConditions.at(0).Parameter->Amount == "3");

    CHECK(FromJson<QuestSystem::QuestSnapshot>(R"({"ID": "i", "Status": 1, "Reward": null})")->ToString() ==
          "QuestSystem.QuestSnapshot\ni\nIssued\n\n");

    const auto session = FromJson<DrelmachData::DrelmachSessionData>(
        R"({"modePlay": 1, "player1": {"countShipAviableInFight": [2]}, "player2": null, "levelData": null})");
    CHECK(session->modePlay == ModePlay::EvE);
    // A member that is left out keeps its default, while a null player stays empty.
    CHECK(session->player1->precentCollectResourcePeople == 1);
    CHECK_FALSE(session->player2);
}
