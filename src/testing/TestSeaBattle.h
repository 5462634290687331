#pragma once

#include "engine/data/DataFolder.h"
#include "engine/text/Wording.h"
#include "naval/combat/mode/TessaronMode.h"
#include "testing/HeadlessGame.h"

/// A naval battle on the real sea. Change `data` and `setup`, then `Begin`; as it comes, each side has the
/// shun, three houses and the two inner cannons, and nobody plays either.
class TestSeaBattle : public HeadlessGame {
public:
    Ref<Node> sea;
    Tessaron::TessaronModeData data =
        The<DataFolder>().Read<Tessaron::TessaronModeData>("tuning/modeData.json");
    Tessaron::SeaBattleSetup setup{.stats = {.FightsWin = 10}, .playerExp = 50'000};
    Owned<Tessaron::TessaronMode> mode;
    /// "complete", "fail" and "draw", as they were raised.
    std::vector<std::string> ends;

    explicit TestSeaBattle(const std::string& seaTemplate = "naval/ModeScene") {
        Spawn("start/Stage");
        sea = Spawn(seaTemplate);
        data.modePlay = ModePlay::PvP;
        data.shipsPlayer1 = data.shipsPlayer2 = Fleet({"shun"});
        setup.spawnDataPlayer1 = setup.spawnDataPlayer2 = {
            .buildingPlaces = {{20, "Building1"}, {21, "Building1"}, {22, "Building1"}},
            .cannonPlaces = {{1, "cannon1"}, {2, "cannon1"}}};
    }

    static std::vector<GroupUnitInfo::Unit> Fleet(const std::vector<std::string>& kinds) {
        std::vector<GroupUnitInfo::Unit> units;
        for (const auto& kind : kinds)
            units.push_back({.id = kind});
        return units;
    }

    /// Clears the battle before away.
    void SetUp() {
        mode.reset();
        Tessaron::TessaronMode::LayOutLevel(
            sea, The<DataFolder>().Read<Tessaron::GridLevel>("tuning/gridLevel.json"));
        mode = Make<Tessaron::TessaronMode>(sea, data, setup);
        mode->CompleteMission.Add(*this, [this] { ends.push_back("complete"); });
        mode->FailMission.Add(*this, [this] { ends.push_back("fail"); });
        mode->DrawMission.Add(*this, [this] { ends.push_back("draw"); });
    }

    void Begin() {
        SetUp();
        mode->StartBattle();
        Frames(2);
    }

    void TakeHouse(Side owner, size_t index) const {
        mode->ColonyOf(owner).ColonyHealth->Buildings().at(index)->Capture(Opponent(owner), 1000);
    }

    void SetPeople(Side side, float amount) const {
        mode->PlayerOf(side).People->Counter.Amount.Force(amount);
    }

    /// A ship that nobody has paid for, put on any spot, where it stays for the 1.5 s that it rises.
    Ref<Tessaron::IShip> Post(Side side, const std::string& kind, float x, float z) {
        mode->PlayerOf(side).ShipBuilder->Source().Spawn({x, 0, z}, kind, side);
        const auto ship = Tessaron::ViewBattlefield::Ships(side).back();
        ship->Transform()->SetPosition({x, ship->Transform()->Position().y, z});
        return ship;
    }

    static std::string Shown(std::string_view path) {
        return The<Scene>().Find("BattleHUD(Clone)")->Find(path)->GetInChildren<Wording>(Among::All)->Text();
    }
};
