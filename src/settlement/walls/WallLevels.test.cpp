/*
 * Checks the wall levels from their tables to the village and the battle, and with them the build
 * countdown, its bar and signs that face the camera. The chain and price tests use plain values,
 * while the others need the HeadlessGame fixture for data and scenes.
 */
#include "battle/mode/state/Armies.h"
#include "player/WallKind.h"
#include "player/local/OpponentWalls.h"
#include "settlement/construction/BuildCountdown.h"
#include "settlement/construction/Progress3DUI.h"
#include "settlement/construction/UpgradeChain.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "settlement/walls/ColonyUpgradeData.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

TEST_CASE("a chain of levels ignores letter case, takes the first row that fits, and ends") {
    // Wall2 comes first in the list but has a prevID, so it can't start the chain. Wall1 and wall1
    // differ in case and in nextID: if the later row were taken, After would lead to tower1 and
    // not to Wall2. The nextID "lost" names no row, which must end the chain like an empty one.
    const std::vector<UpgradeInfoData> rows{{.id = "Wall2", .prevID = "wall1", .nextID = "lost"},
                                            {.id = "Wall1", .nextID = "WALL2"},
                                            {.id = "wall1", .nextID = "tower1"},
                                            {.id = "tower1"}};
    const UpgradeChain chain(rows);
    CHECK(chain.First("WALL") == &rows[1]);
    CHECK(chain.After("wall1") == &rows[0]);
    CHECK(chain.Before("wall2") == &rows[1]);
    CHECK(!chain.First("gate"));
    CHECK(!chain.After("wall2"));
    CHECK(!chain.After("tower1"));
    CHECK(!chain.After("unknown"));
}

TEST_CASE_FIXTURE(HeadlessGame, "the wall levels join the tables of costs, times and health") {
    const ColonyUpgradeData data;
    const UpgradeChain chain(data.wallUpgrades);
    const auto& second = *chain.After(chain.First("Wall")->id);
    CHECK(std::tuple(second.requireWood, second.requireCitizen, second.requiredExp, second.timeSec,
                     second.costBoost,
                     second.info.at(0).amount) == std::tuple(300, 3, 1400, 1800, 1000, 48.f));
    size_t levels = 0;
    // Reaching as many levels as there are walls shows that the links form one chain without a
    // gap.
    for (const auto* wall = chain.First("Wall"); wall; wall = chain.After(wall->id))
        ++levels;
    CHECK(levels == WallKind::All().size());
    CHECK(data.upgrades.size() == levels);
}

TEST_CASE_FIXTURE(HeadlessGame,
                  "a wall of any id stands in the village and in the battle, and an opponent trades it") {
    const auto last = The<DataFolder>().ReadText("kinds/walls/wall14.json");
    // The new id has no number at its end, so code that reads a level out of the id would fail
    // here.
    Data("kinds/walls/rampart.json", Strings::Replace(last, R"("id": "wall14")", R"("id": "rampart")"));
    CommanderInfo player;
    player.Baza.Structures = {{"rampart", 1}};
    CHECK(ColonyUpgrade::SpawnDataOf(player.Baza).wallPlaces.size() == 1);

    CommanderInfo enemy;
    BattleTroopsModeData tuning;
    BattleSetup setup;
    Armies::MusterForLesson(player, enemy, 1, tuning, setup);
    CHECK(setup.spawnDataPlayer1.wallPlaces.size() == 1);

    auto structures = player.Baza.Structures;
    OpponentWalls::ModifyStructureList(structures, 0);
    CHECK(!FindBy(structures, &BazaInfo::Structure::id, "rampart"));
}

TEST_CASE("a boost costs its share of the time, rounded up") {
    CHECK(BuildCountdown::BoostPrice(60, 600, 100) == 10);
    // 61 of 600 seconds at a full price of 100 come to 10.17, which is charged as 11.
    CHECK(BuildCountdown::BoostPrice(61, 600, 100) == 11);
}

TEST_CASE_FIXTURE(HeadlessGame, "the build bar shows hours only when there are some") {
    const auto bar = Spawn("village/page/BuildBar")->Get<Progress3DUI>();
    // 3725 seconds are 1 hour, 2 minutes and 5 seconds. A rest of 0.02 seconds still counts as a
    // whole one, and 90,000 seconds show just the hour beyond the full day.
    for (const auto& [seconds, text] : {std::pair{3725., "01:02:05"},
                                        {3600, "01:00:00"},
                                        {59, "00:59"},
                                        {0.02, "00:01"},
                                        {0, "00:00"},
                                        {90'000, "01:00:00"}}) {
        // Progress above 1 must leave the slider exactly full, as checked after the loop.
        bar->SetProgress(1.4f, static_cast<float>(seconds));
        CHECK(bar->textTime->Text() == text);
    }
    CHECK(bar->slider->fill == 1);
}

TEST_CASE_FIXTURE(HeadlessGame, "a sign looks at the camera of the moment") {
    Build(R"({"position": [9, 0, 0], "Camera": {}})");
    const auto sign = Build(R"({"LookAtMainCamera": {"offset": [0, -5, 0]}})");
    Frames();
    // The second camera comes after the sign has already run with the first. The offset takes away
    // its height of 5, which leaves (0, 0, -9) and so the direction (0, 0, -1).
    Build(R"({"position": [0, 5, -9], "Camera": {}})");
    Frames();
    CHECK(sign->Forward() == Near({0, 0, -1}));
}
