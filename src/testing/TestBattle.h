#pragma once

#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/colony/TargetPartWithHealth.h"
#include "battle/troops/SourceTroops.h"
#include "battle/troops/Troop.h"
#include "engine/data/DataFolder.h"
#include "engine/scene/Scene.h"
#include "engine/text/Wording.h"
#include "foundation/impact/ReceiveImpact.h"
#include "testing/HeadlessGame.h"

/// A troop battle on the real field. Change `data` and `setup`, then `Begin`; as it comes, each side has
/// militia, three houses and walls in the two left lanes of its own, and nobody plays either.
class TestBattle : public HeadlessGame {
public:
    Ref<Node> field;
    BattleTroopsModeData data = The<DataFolder>().Read<BattleTroopsModeData>("tuning/orvikModeData.json");
    BattleSetup setup;
    int wins = 10, lesson = 0; ///< What the difficulty is read for.
    Owned<BattleTroopsMode> mode;
    /// "complete", "fail" and "draw", as they were raised.
    std::vector<std::string> ends;

    explicit TestBattle(uint64_t seed = 1) : HeadlessGame(seed) {
        Spawn("start/Stage");
        field = Spawn("screens/ModeScene");
        data.modePlay = ModePlay::PvP;
        data.troopsPlayer1 = data.troopsPlayer2 = Army({"troop1"});
        setup.spawnDataPlayer1 = setup.spawnDataPlayer2 = {
            .buildingPlaces = {{20, "Building1"}, {21, "Building1"}, {22, "Building1"}},
            .wallPlaces = {{1, "wall1"}, {2, "wall2"}}};
    }

    static std::vector<GroupUnitInfo::Unit> Army(const std::vector<std::string>& kinds) {
        std::vector<GroupUnitInfo::Unit> units;
        for (const auto& kind : kinds)
            units.push_back({.id = kind, .speed = GroupUnitInfo::Slot()});
        return units;
    }

    Difficulty ReadDifficulty() const { return Difficulty::Read(wins, lesson, data.troopsPlayer1); }

    void SetUp() {
        setup.difficulty = ReadDifficulty();
        mode = Make<BattleTroopsMode>(field, data, setup);
        mode->CompleteMission.Add(*this, [this] { ends.push_back("complete"); });
        mode->FailMission.Add(*this, [this] { ends.push_back("fail"); });
        mode->DrawMission.Add(*this, [this] { ends.push_back("draw"); });
    }

    void Begin() {
        SetUp();
        mode->StartBattle();
        Frames(2);
    }

    /// The battle goes, and its field.
    void Clear() {
        mode.reset();
        field->Destroy();
    }

    TargetPartWithHealth& Castle(Side side) const {
        return *field->Get<BattleTroopsModeRenderSettings>()->Castle(side);
    }

    void HitCastle(Side side, float damage) const {
        ImpactData hit{.mass = damage};
        Castle(side).GetNode().GetInChildren<ReceiveImpact>()->onImpact.Raise(hit);
    }

    void FellWall(Side side, size_t index) {
        mode->ColonyOf(side).walls.at(index)->Health.Decrease(10'000);
        Seconds(3);
    }

    /// A troop that nobody has paid for, put on any spot once it has appeared.
    Ref<Troop> Post(Side side, const std::string& kind, float x, float z) {
        const auto troop = mode->PlayerOf(side).Builder->Source().Spawn({x, 0, z}, kind, side);
        Seconds(1.1);
        troop->Transform()->SetPosition({x, troop->Transform()->Position().y, z});
        return troop;
    }

    /// The text of the first label at that path below an active node.
    static std::string Shown(std::string_view root, std::string_view path) {
        return The<Scene>().Find(root)->Find(path)->GetInChildren<Wording>(Among::All)->Text();
    }
};
