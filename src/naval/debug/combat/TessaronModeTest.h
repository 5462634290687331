#pragma once

#include "app/store/Tuning.h"
#include "battle/mode/scripted/BenchRecords.h"
#include "debug/OrQuit.h"
#include "engine/overlay/DebugPanel.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/debug/combat/ScriptedCaptain.h"
#include "naval/debug/combat/UpgradeData.h"

namespace Tessaron {

class FightAdvisor;
class TutorialTessaron;

using TestComplexyBattle = TestColony<BazaSpawnData>;

/// Plays one naval battle without lobby or server, making up all that they would supply. Where nobody can
/// watch, the machine plays both sides, or a scripted player takes the pointer, and the outcome is printed.
class TessaronModeTest : public DebugPanel {
public:
    ModeBattle modeBattle = ModeBattle::Classic;
    bool randomShips = false;
    bool watchDebug = false;
    float complexy = 1;
    int winsSeries = 0;
    /// 1 plays the first lesson, and all above it the second.
    int tutorialStage = 0;
    /// The sea, which carries the `LevelSettings` and the `TessaronModeRenderSettings`.
    Ref<Node> rootModeScene;
    int playerExp = 0;
    std::vector<std::string> listForRandomShips;
    int numberTestShips = 0;
    std::vector<TestShipSet> listTestShips;
    Tuning<TessaronModeData> data{"tuning/modeData.json"};
    Tuning<GridLevel> gridLevel{"tuning/gridLevel.json"};
    /// The first that is in use serves both sides.
    std::vector<TestComplexyBattle> spawnData;
    /// A kind that is not listed has rank 0.
    std::vector<UpgradeData> upgrades, upgradesPlayer2;
    /// With these a scripted player takes the pointer against the bot, also in a window.
    std::optional<ScriptedCaptain::Habits> pointer;
    /// Off for a test that plays with the pointer.
    bool playsItselfUnseen = true;

    /// Null in the first frame.
    Owned<TessaronMode> mode;
    /// Without a verdict until the battle is over.
    BattleResult result;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(OrQuit(Open())); }
    void OnOverlay(Overlay& overlay) override;

private:
    Routine Open();
    bool PlaysItself() const;
    std::vector<std::string> KindsOf(Side side) const;
    SeaBattleSetup PrepareFreeBattle(TessaronModeData& tuning) const;
    SeaBattleSetup PrepareLesson(TessaronModeData& tuning) const;
    void Begin();
    void CallAdvisor();
    void OnEnd();

    Owned<TutorialTessaron> lesson;
    Owned<FightAdvisor> advisor;
    Owned<ScriptedCaptain> captain;
    OwnNode banner;
};

/// Keeps both sides of that bench rich.
class RefillPirates : public Component {
public:
    Required<TessaronModeTest> comp;

    void Fields(FieldVisitor& v) override;
    void Update() override;
};

} // namespace Tessaron
