#pragma once

#include "lobby/hexmap/HexMapLoader.h"
#include "screens/registry/GameRegister.h"
#include "testing/HeadlessGame.h"

#include <fmt/format.h>

namespace Orvik::Hexmap {

/// A level of the campaign map without the lobby, and what its manager and the tips have been told.
///
/// The first level begins so: blue 0 (home, 20) touches 2, 3, 4 (8), 9 and red 5 (7); 4 touches red 5, 7 (4)
/// and 8 (5); 5 touches red 6 (6) and 7. Red 13 is empty and lies by red 11, 12 and the town, 15 (12).
class MapGame : public HeadlessGame {
public:
    struct Garrison {
        int cellId;
        HexOwner owner;
        int soldiers; ///< Below 0 for no army.
    };
    static inline const std::string user = "U";

    Ref<HexMapLoader> loader;
    Ref<HexMapManager> map;

    explicit MapGame(const std::vector<Garrison>& changes = {}) {
        PutUp(1);
        Garrisons(changes);
    }

    /// Starts the level anew, with these cells changed.
    void Garrisons(const std::vector<Garrison>& changes) {
        map->InitializeMap(nullptr, user, 0);
        for (const auto& [id, owner, soldiers] : changes) {
            auto& cell = State(id);
            cell.owner = owner;
            cell.CreateArmy(ArmyOwnerFor(owner), soldiers);
            if (soldiers < 0)
                cell.armyData = {}, cell.armyState = {};
        }
        if (!changes.empty())
            map->InitializeMap(map->currentHexMapState, user, 0);
        Frames(2);
    }

    /// A level that waits for its `InitializeMap`.
    void PutUp(int level) {
        if (!loader) {
            loader = Spawn("map/Loader")->Get<HexMapLoader>();
            The<GameRegister>().Messages.onRegistry.Add(
                *this, [this](Tracked& post) { Hear(EnumName(As<TutorialPost>(&post)->action)); });
        }
        loader->LoadHexMapTemplate(level);
        map = loader->mapManager;
        Listen(map->onToBattle, "tap");
        Listen(map->onBattleCreated, "created");
        Listen(map->OnHexBattleCompleted, "due");
        Listen(map->onBattleApply, "applied");
        map->onChangeMap.Add(*this, [this] { Hear("march"); });
        map->OnRedSettlement.Add(*this,
                                 [this](const auto& town) { Hear(fmt::format("town {}", town.cellId)); });
        map->onBonusTake.Add(*this, [this](HexBonusType bonus) { Hear(EnumName(bonus)); });
    }

    /// Saves, closes the game for that many seconds, and starts it again from the save.
    void Reopen(double secondsAway = 0) {
        loader->SaveMap(map->currentHexMapState, "1", user, "1");
        Restart();
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromSeconds(secondsAway));
        heard.clear();
        PutUp(1);
        map->InitializeMap(loader->LoadMap("1", user, "1"), user, 0);
    }

    HexCellRender& Cell(int id) const { return *map->Cells().at(id); }
    HexCellState& State(int id) const { return Cell(id).State(); }
    std::vector<HexMapManager::Battle> Battles() const { return map->battles->All(); }
    void Drop(int from, int to) { map->HandleHexCellDrop(Cell(from), Cell(to)); }
    void DragArmy(int from, int to) { Drag(Cell(from).GetNode(), Cell(to).GetNode()); }

    /// "Blue 19 Idle", or "Red" for a cell without an army.
    std::string Tell(int id) const {
        const auto& cell = State(id);
        return cell.armyState ? fmt::format("{} {} {}", EnumName(cell.owner), cell.Soldiers(),
                                            EnumName(cell.armyState->currentArmyState))
                              : EnumName(cell.owner);
    }
    /// The number over the cell.
    std::string Number(int id) const { return Cell(id).armyRender->sizeText->Get<Wording>()->Text(); }
    int FiguresOut() const { return int(map->GetNode().GetAllInChildren<HexSoldier>().size()); }
    /// Since the last call, such as "created 0-5, due 0-5".
    std::string Heard() { return std::exchange(heard, {}); }

private:
    void Hear(const std::string& what) { heard += (heard.empty() ? "" : ", ") + what; }
    void Listen(Event<HexMapManager::Battle>& event, std::string name) {
        event.Add(*this, [this, name](const auto& battle) {
            Hear(fmt::format("{} {}-{}", name, battle->attackerCellId, battle->defenderCellId));
        });
    }

    std::string heard;
};

} // namespace Orvik::Hexmap
