/*
 * Checks the template of a level against what the map and the tutorial rely on, and collects a
 * line of text for each fault. An inspection does all its work in its constructor: it gathers the
 * cells, runs one check after the other and leaves the result in `faults`. A cell's id is its
 * index in that list, and cell 0 is the home. The data check reaches this through `levelKind`,
 * which turns the path of a file into a template and a number and throws all faults as one error.
 */
#include "lobby/hexmap/LevelRules.h"

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/render/scenery/Layouts.h"
#include "engine/render/scenery/Scenery.h"
#include "engine/scene/Templates.h"
#include "lobby/hexmap/views/HexCellRender.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Orvik::Hexmap {

namespace {

/// Cells that are no neighbours lie farther apart than this.
constexpr float beyondNeighbours = 17;
// Also the tolerance for the home's x and for a cell that lies on a tile of the scenery.
constexpr float placeTolerance = 0.05f;
constexpr int newPlayersArmy = 20;

class LevelInspection {
public:
    std::vector<std::string> faults;

    LevelInspection(const Node& level, int number)
        : cells(level.GetAllInChildren<HexCellRender>()), number(number) {
        // The later checks use cell 0 without asking, so an empty level must stop here.
        if (!Require(!cells.empty(), 0, "it is missing"))
            return;
        CheckSpacing();
        CheckLand(level);
        CheckReach();
        CheckHome();
        CheckTown();
        if (number == 1)
            CheckTutorial();
    }

private:
    int Count() const { return int(cells.size()); }
    const HexCellDefaultInitializer& Start(int id) const { return cells[id]->Defaults(); }
    // An id beyond the last cell simply does not begin as anything. `Start` has no such test, so
    // it may only be asked about ids that exist.
    bool Begins(int id, HexOwner owner) const { return id < Count() && Start(id).defaultOwner == owner; }

    // Notes a fault and goes on, so one run reports them all. Only a caller that cannot continue
    // needs the result.
    bool Require(bool holds, int id, std::string_view otherwise) {
        if (!holds)
            faults.push_back(fmt::format("level {}, cell {}: {}", number, id, otherwise));
        return holds;
    }

    std::vector<int> RedNeighbours(int id) const {
        std::vector<int> found;
        // The test of `id` in the condition makes the list empty for a cell that is not there.
        for (int other = 0; id < Count() && other < Count(); ++other)
            if (Begins(other, HexOwner::Red) && cells[id]->Touches(*cells[other]))
                found.push_back(other);
        return found;
    }

    // Each pair is looked at once. In an even grid the nearest cells are 10 apart and the next
    // 17.3. Two cells at 10.2 would still pass for neighbours in `AreNeighbours`, but are a fault
    // here.
    void CheckSpacing() {
        for (int id = 0; id < Count(); ++id) {
            for (int other = 0; other < id; ++other) {
                const float apart = glm::distance(cells[id]->Position(), cells[other]->Position());
                Require(std::abs(apart - cellSpacing) < placeTolerance || apart > beyondNeighbours, id,
                        fmt::format("it is {:.1f} from cell {}; expected 10, or more than 17", apart, other));
            }
        }
    }

    void CheckLand(const Node& level) {
        for (const auto& scenery : level.GetAllInChildren<Scenery>())
            if (!scenery->layout.empty())
                for (const auto& tile : The<Layouts>().Read(scenery->layout).tiles)
                    for (int id = 0; id < Count(); ++id)
                        Require(glm::distance(cells[id]->Position(), tile.hex.At(cellSpacing)) >
                                    placeTolerance,
                                id, "it lies on a tile of the layout " + scenery->layout);
    }

    // Spreads out from the home over walkable cells that are not neutral, from neighbour to
    // neighbour. The list grows while it is walked, hence the index: a `push_back` may move the
    // elements and would break an iterator. A red cell that is not walkable is never reached and
    // so counts as a fault.
    void CheckReach() {
        std::vector<int> reached{0};
        for (size_t next = 0; next < reached.size(); ++next)
            for (int id = 0; id < Count(); ++id)
                if (!Begins(id, HexOwner::Neutral) && Start(id).isWalkable && !Holds(reached, id) &&
                    cells[id]->Touches(*cells[reached[next]]))
                    reached.push_back(id);
        for (int id = 0; id < Count(); ++id)
            Require(!Begins(id, HexOwner::Red) || Holds(reached, id), id, "no army can reach it from home");
    }

    void CheckHome() {
        Require(Begins(0, HexOwner::Blue) && Start(0).hasSettlement && Start(0).armySize > 0, 0,
                "expected the home: a blue settlement with an army");
        Require(std::abs(cells[0]->Position().x) < placeTolerance, 0, "the home must lie at x = 0");
        for (int id = 0; id < Count(); ++id) {
            // The colour of an army matters only where there is one. On a neutral cell it must be
            // red, as `ArmyOwnerFor` has it.
            if (Start(id).armySize <= 0)
                continue;
            Require(Start(id).armyOwner == ArmyOwnerFor(Start(id).defaultOwner), id,
                    "its army has another colour");
            // The first level is exempt, as its tutorial needs a second blue cell, number 4.
            Require(number == 1 || id == 0 || !Begins(id, HexOwner::Blue), id,
                    "only the home may hold a blue army");
        }
    }

    void CheckTown() {
        std::vector<int> towns;
        for (int id = 0; id < Count(); ++id)
            if (Start(id).IsRedTown()) {
                // A second town is still added, so that the bonuses next to it are checked as
                // well.
                Require(towns.empty(), id, "it is a second red settlement");
                towns.push_back(id);
            }
        // There is no cell to name, so this does not go through `Require`.
        if (towns.empty())
            faults.push_back(fmt::format("level {}: no cell is a red settlement", number));
        for (int id = 0; id < Count(); ++id)
            for (const int town : towns)
                Require(cells[id]->bonusType == HexBonusType::None || !cells[id]->Touches(*cells[town]), id,
                        "its bonus lies next to the red settlement and could never be taken");
    }

    void CheckTutorial() {
        Require(Start(0).armySize == newPlayersArmy, 0, "expected the 20 soldiers of a new player");
        // That cell 5 is among the red neighbours also says that it exists and begins red.
        Require(Holds(RedNeighbours(0), 5), 0, "the tutorial needs it next to a red cell 5");
        Require(Begins(4, HexOwner::Blue) && Holds(RedNeighbours(4), 8), 4,
                "the tutorial needs it blue and next to a red cell 8");
        Require(!RedNeighbours(5).empty(), 5, "the tutorial needs a red cell next to it");
        const auto* legion =
            FindIf(cells, [](const auto& cell) { return cell->bonusType == HexBonusType::TROOP2; });
        // The distance between the pointers is the cell's id. Without such a cell the 1 only
        // serves the message; the test below fails on `legion` first.
        const int id = legion ? int(legion - cells.data()) : 1;
        // The lists must be equal: a second red neighbour would be as wrong as none.
        Require(legion && RedNeighbours(id) == std::vector{5}, id,
                "the tutorial needs TROOP2, locked by cell 5 alone");
    }

    CellViews cells;
    int number;
};

constexpr std::string_view templateFolder = "templates/", levelFiles = "templates/hexmap_";

// "templates/hexmap_12.x" gives the template "hexmap_12" and the number 12, as `atoi` stops at the
// dot.
const DataKind levelKind(std::string(levelFiles), [](const std::string& path) {
    const auto level =
        The<Templates>().Get(path.substr(templateFolder.size(), path.rfind('.') - templateFolder.size()));
    if (const auto faults = FaultsOfLevel(*level, std::atoi(path.c_str() + levelFiles.size()));
        !faults.empty())
        throw DataError(fmt::format("{}", fmt::join(faults, "\n")));
});

} // namespace

std::vector<std::string> FaultsOfLevel(const Node& level, int number) {
    return LevelInspection(level, number).faults;
}

} // namespace Orvik::Hexmap
