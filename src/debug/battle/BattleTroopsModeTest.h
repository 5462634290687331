#pragma once

#include "app/store/Tuning.h"
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/scripted/BenchRecords.h"
#include "debug/OrQuit.h"
#include "debug/battle/ScriptedCommander.h"
#include "engine/overlay/DebugPanel.h"

class GachaUser;
class TutorialBattleTroops;

/// Plays one troop battle without lobby or server, making up all that they would supply. Where nobody can
/// watch, the machine plays both sides with the same army, or a scripted player the lesson, and the outcome
/// is printed.
class BattleTroopsModeTest : public DebugPanel {
public:
    /// The rank of all slots of a kind.
    struct UpgradeData {
        std::string kindShip;
        int rankSlot = 0;
        FIELDS(kindShip, rankSlot)

        GroupUnitInfo::Unit ToUnit() const;
    };
    using TestComplexyBattle = TestColony<OrvikColonySpawnData>;

    ModeBattle modeBattle = ModeBattle::Classic;
    bool randomShips = false;
    bool watchDebug = false;
    /// The higher, the slower the enemy gathers its people.
    float complexy = 1;
    int winSeries = 0;
    int totalFightsWin = 10;
    int surrenders = 0; ///< Battles that the player has just given up.
    /// 1 plays the first lesson, and all above it the second.
    int tutorialStage = 0;
    Ref<Node> rootModeScene;
    int playerExp = 0;
    bool autoRecturingBonus = false;
    std::vector<std::string> listForRandomTroops;
    int numberTestShips = 0;
    std::vector<TestShipSet> listTestTroops;
    Tuning<BattleTroopsModeData> data{"tuning/orvikModeData.json"};
    /// The first that is in use serves both sides.
    std::vector<TestComplexyBattle> spawnColonyData;
    std::vector<UpgradeData> upgrades, upgradesPlayer2;
    /// Where it is not 0, each side fights with that many of its kinds, drawn for itself.
    int drawnKinds = 0;
    /// A lesson meets the enemy that it has in the game: only militia, and a wall in the second.
    bool lessonAsInGame = false;
    /// Off for a test that plays with the pointer.
    bool playsItselfUnseen = true;

    /// Null in the first frame, and once a lesson is lost.
    Owned<BattleTroopsMode> mode;
    /// Without a verdict until the battle is over.
    BattleResult result;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(OrQuit(Open())); }
    void OnOverlay(Overlay& overlay) override;

    static Owned<GachaUser> CreateGachaUser();
    void MakePauseTroop(Side side);
    void MakeUnpauseTroop(Side side);

private:
    Routine Open();
    bool PlaysItself() const;
    void InstallSurroundings() const;
    BattleSetup PrepareFreeBattle(BattleTroopsModeData& tuning) const;
    BattleSetup PrepareLesson(BattleTroopsModeData& tuning) const;
    std::vector<std::string> KindsOf(Side side) const;
    void StartTutorialMode();
    void OnEnd();

    Owned<TutorialBattleTroops> lesson;
    Owned<ScriptedCommander> pupil;
};
