/*
 * Tests an island through two fixtures: one puts up an island of the second side and reads back
 * wounds and visible models, the other puts up the player's island and records where its houses
 * and yards lie. The cases cover layout, strikes, ownership, capitulation, previews and plans that
 * cannot be built. Effects that take time are checked after game seconds have run.
 */
#include "naval/island/Baza.h"

#include "battle/sides/buildings/BuildingRender.h"
#include "battle/strikes/ReceiveDisaster.h"
#include "foundation/impact/PartObject.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

struct IslandGame : HeadlessGame {
    Owned<Baza> island;

    explicit IslandGame(BazaSpawnData plan) {
        // The strikes come from First, so the island goes to the other side whatever the plan
        // says.
        plan.baseSide = Side::Second;
        island = Make<Baza>(Spawn("naval/Island"), IslandTables::Standard(), plan);
    }

    // Huts(5) fills the places 20 to 24.
    static std::vector<BuildingPlace> Huts(int count) {
        std::vector<BuildingPlace> places;
        for (int i = 0; i < count; ++i)
            places.push_back({20 + i, "Building7"});
        return places;
    }

    void Strike(float damage) const {
        island->Render()->GetInChildren<ReceiveDisaster>()->onAttack.Raise(
            {{0, 0, 1.6f}, Side::First, damage});
    }

    /// What each house has lost, in the order of the places.
    std::vector<float> Wounds() const {
        std::vector<float> wounds;
        for (const auto& house : island->ColonyHealth->Buildings())
            wounds.push_back(house->Health.Max.Get() - house->Health.Amount.Get());
        return wounds;
    }

    /// The models of houses or guns that can be seen.
    std::string Seen(std::string_view family) const {
        std::string models;
        // Takes names made of the family and one more character: for "isleHouse", the model
        // "isleHouse3" adds a 3, and a longer name is passed over.
        for (const auto& mesh : island->Render()->GetAllInChildren<MeshRenderer>())
            if (const std::string& name = mesh->model;
                name.starts_with(family) && name.size() == family.size() + 1)
                models += name.back();
        return models;
    }
};

/// An island as the player sees his own in a battle.
struct PlayersIsland : HeadlessGame {
    Owned<Baza> island;
    std::vector<Vec3> houses, yards;

    explicit PlayersIsland(const std::vector<int>& places) {
        BazaSpawnData plan{Side::First, false, {}, {}};
        for (const int place : places)
            plan.buildingPlaces.push_back({place, "Building7"});
        island = Make<Baza>(Spawn("naval/IslandNear"), IslandTables::Standard(), plan);
        Frames(2);
        for (const auto& house : island->Render()->GetAllInChildren<BuildingRenderSettings>()) {
            houses.push_back(house->GetNode().Position());
            yards.push_back(house->GetNode().GetInChildren<SpawnAreaCircleSettings>()->GetNode().Position());
        }
        // A house that was not built would leave fewer pairs to compare, and the cases could pass
        // for want of them.
        REQUIRE(houses.size() == places.size());
    }
};

} // namespace

TEST_CASE("on the player's island no house hides the people of another, and no two yards are one") {
    for (const auto& places : {std::vector{20, 21, 22, 25}, {20, 21, 22, 25, 26, 31}}) {
        const PlayersIsland game(places);
        const auto &houses = game.houses, &yards = game.yards;
        for (size_t i = 0; i < yards.size(); ++i)
            for (size_t other = 0; other < yards.size(); ++other) {
                // A smaller z is nearer. The yard's own house is tested too, so it may not cover
                // its own people either.
                const bool isNearer = houses[other].z < yards[i].z;
                CHECK_FALSE((isNearer && std::abs(houses[other].x - yards[i].x) < 0.7f));
                // A yard lies at distance 0 from itself, hence the exception.
                CHECK((i == other || glm::distance(yards[i], yards[other]) > 0.6f));
            }
    }
}

TEST_CASE("on an island full of houses the people spread over all alleys") {
    const PlayersIsland game({20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31});
    std::map<long, int> crowds;
    for (const Vec3 yard : game.yards)
        ++crowds[std::lround(yard.x * 10)];
    for (const auto& [alley, crowd] : crowds)
        CHECK(crowd == 3);
}

TEST_CASE("a strike reaches as many houses as it has shares, the nearest first") {
    // A strike of 99 stays whole, 100 splits into two shares of 50, and 500 into four of 125,
    // which spares the fifth house.
    const std::pair<float, std::vector<float>> strikes[] = {{16, {16, 0, 0, 0, 0}},
                                                            {99, {99, 0, 0, 0, 0}},
                                                            {100, {50, 50, 0, 0, 0}},
                                                            {500, {125, 125, 125, 125, 0}}};
    for (const auto& [damage, wounds] : strikes) {
        IslandGame game({.buildingPlaces = IslandGame::Huts(5)});
        game.Strike(damage);
        // Strikes are carried and land later, so the wounds are read after a wait.
        game.Seconds(2);
        CHECK(game.Wounds() == wounds);
    }
}

TEST_CASE("ten soldiers carry strikes, and the eleventh strike lands at once") {
    IslandGame game({.buildingPlaces = IslandGame::Huts(1)});
    for (int i = 0; i < 11; ++i)
        game.Strike(10);
    // Only the eleventh strike has landed so far. The ten that are carried follow within the
    // second, which makes 11 * 10 = 110.
    CHECK(game.Wounds()[0] == 10);
    game.Seconds(1);
    CHECK(game.Wounds()[0] == 110);
}

TEST_CASE("the shore belongs to the island, and a cannon's parts to the cannon") {
    IslandGame game({.buildingPlaces = IslandGame::Huts(1), .cannonPlaces = {{3, "cannon2"}}});
    const auto root = game.island->Render();
    CHECK(root->Find("Buildings/Shore")->Get<PartObject>()->Owner == game.island.get());
    REQUIRE(game.island->cannons.size() == 1);
    const auto& cannon = game.island->cannons[0];
    CHECK(cannon->Parts().at(0)->Owner == cannon.get());
    CHECK(cannon->Transform()->Position().x == -3.85f);
    // cannon2 has 1.4 times the health of the first kind in the table.
    CHECK(cannon->Health.Max.Get() ==
          doctest::Approx(1.4f * IslandTables::Standard().cannonsData[0].health.maxAmount));
}

TEST_CASE("a capitulation takes house after house and then the island, and ends with the island") {
    IslandGame game({.buildingPlaces = IslandGame::Huts(3)});
    game.island->ColonyHealth->Capitulation(Side::First);
    game.Seconds(0.5);
    // Two of the three houses have fallen, at 2 points each. The island changes sides only later,
    // as the first subcase shows.
    CHECK(game.island->Losses() == 4);
    CHECK(game.island->GetSide() == Side::Second);
    // doctest runs the case again from the top for each subcase, so both begin half a second into
    // the capitulation.
    SUBCASE("to the end") {
        game.Seconds(0.5);
        CHECK(game.island->GetSide() == Side::First);
    }
    SUBCASE("destroyed on the way") {
        game.island->ColonyHealth->StartRepair();
        // The island goes while a capitulation and a repair are under way; the two seconds that
        // follow give anything still pending the time to run.
        game.island.reset();
        game.Seconds(2);
    }
}

TEST_CASE("on an island to build on, a preview stands in for what is there until it is built or given up") {
    IslandGame game(
        {.buildingMode = true, .buildingPlaces = {{20, "Building2"}}, .cannonPlaces = {{1, "cannon1"}}});
    auto& island = *game.island;
    const auto seen = [&] { return game.Seen("isleHouse") + " " + game.Seen("isleGun"); };
    CHECK(!island.SourcesPeople);
    CHECK(seen() == "2 1");

    island.ColonyHealth->ShowPreviewBuilding(20, "building3");
    island.ShowPreviewCannon(1, "cannon4");
    CHECK(seen() == "3 4");
    island.ColonyHealth->HidePreviewBuilding();
    island.HidePreviewCannon();
    CHECK(seen() == "2 1");

    island.ShowPreviewCannon(1, "cannon2");
    // The preview is not hidden by hand here, as AddCannon ends it itself.
    island.AddCannon(1, "cannon2");
    island.ColonyHealth->ShowPreviewBuilding(21, "building1");
    island.AddBuilding(21, "Building1");
    island.AddBuilding(20, "Building3");
    // Houses 3 and 1 now stand on the places 20 and 21, and gun 2 is alone because it replaced the
    // first cannon.
    CHECK(seen() == "31 2");
    CHECK(island.cannons.size() == 1);
    CHECK(island.BuildingPlaces.size() == 3);
}

TEST_CASE("what the island has no place or no kind for is logged and left out") {
    // Two of these five plans can be built, the house for 20 and the cannon for 2. Both come after
    // a bad one, which must not stop them.
    IslandGame game({.buildingPlaces = {{40, "Building1"}, {20, "Building1"}},
                     .cannonPlaces = {{9, "cannon1"}, {1, "catapult"}, {2, "cannon1"}}});
    CHECK(TakeErrors("place 40") == 1);
    CHECK(TakeErrors("place 9") == 1);
    CHECK(TakeErrors("catapult") == 1);
    CHECK(game.island->ColonyHealth->Count() == 1);
    CHECK(game.island->cannons.size() == 1);
}
