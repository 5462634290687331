#pragma once

#include "app/store/Tuning.h"
#include "engine/Census.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/debug/combat/UpgradeData.h"
#include "platform/device/Device.h"

namespace Tessaron {

/// Lets two fixed fleets fight battle after battle on the sea that it stands on, watches the memory, and logs
/// a report at the end. Where nobody can watch, it prints what was alive after the first and the last.
class ResearcherComplexyBattle : public Component {
public:
    struct Test {
        std::string name;
        int iteration = 0; ///< The battles that are still to come.
        /// The intervals at which the two sides gather.
        float startCollectPeopleP1 = 1, startCollectPeopleP2 = 1;
        /// Shells fly in real time, so any other than 1 changes the battle.
        float speedTime = 1;
        BazaSpawnData spawnData1, spawnData2;
        std::vector<UpgradeData> player1, player2;

        FIELDS(name, iteration, startCollectPeopleP1, startCollectPeopleP2, speedTime, spawnData1, spawnData2,
               player1, player2)
    };

    struct ReportFight {
        std::string nameTest;
        int countFight = 0;
        float averageTimeFight = 0, minTimeFight = 0, maxTimeFight = 0;
        int countWinP1 = 0, countWinP2 = 0;
        float countAvgWinBuildingP1 = 0, countAvgWinBuildingP2 = 0;
        float speedCollectResourceP1 = 0, speedCollectResourceP2 = 0;
        int avgCountErrorP1 = 0, avgCountErrorP2 = 0;

        FIELDS(nameTest, countFight, averageTimeFight, minTimeFight, maxTimeFight, countWinP1, countWinP2,
               countAvgWinBuildingP1, countAvgWinBuildingP2, speedCollectResourceP1, speedCollectResourceP2,
               avgCountErrorP1, avgCountErrorP2)
    };

    std::string useTest;
    /// The second side gathers at the pace that is stored of the first.
    bool useBalancer = false;
    bool watchDebug = false;
    int playerExp = 0;
    Tuning<TessaronModeData> data{"tuning/modeData.json"};
    Tuning<GridLevel> gridLevel{"tuning/gridLevel.json"};
    std::vector<Test> tests;

    Owned<TessaronMode> mode;
    ReportFight report;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

private:
    Routine PlaySeries(Test test);
    void Begin(const Test& test);
    void CountResult();
    void LogSizes(std::string_view when) const;
    void LogGrowth(std::string_view where) const;

    MemoryUse marks;
};

} // namespace Tessaron
