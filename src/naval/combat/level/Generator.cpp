/*
 * Books numbers of colonies, towers and mines, scatters them over an empty grid, and packs the
 * grid into `LevelData`. `Generate` runs `CreateLevel`, `FillLevel` and `Finish` in that order.
 * The bookings are one shared list whose counts shrink with each object placed, so the order of
 * the list decides which kind gets the mirrored pairs and which is left for the middle row.
 */
#include "naval/combat/level/Generator.h"

#include "engine/core/Globals.h"
#include "engine/core/Random.h"
#include "naval/combat/packing/Packer.h"
#include "platform/time/Clock.h"

namespace Tessaron::DrelmachLevelGenerator {
namespace {

using Bookings = std::vector<Generator::BookWorldObject>;

/// The rows before this one belong to the base.
constexpr int firstOpenRow = 2;

void PlaceNext(Bookings& bookings, Cell& cell) {
    const auto open = std::ranges::find_if(bookings, [](const auto& booking) { return booking.count > 0; });
    if (open == bookings.end())
        return;
    --open->count;
    open->onAddObjectToCellOfGrid(cell);
}

std::optional<int> ColumnWithRoom(const Grid& grid, int wanted, int row) {
    if (Generator::CanPutContent(grid, wanted, row))
        return wanted;
    const int cell = Generator::FindCellInRow(grid, row);
    // The remainder turns the cell number back into its column: in a grid of 9 columns, cell 29 is
    // column 2 of row 3.
    return cell < 0 ? std::nullopt : std::optional(cell % grid.Columns());
}

void PlacePairs(Grid& grid, int complexity, Bookings& bookings, int total) {
    const int half = grid.Rows() / 2;
    if (half < firstOpenRow)
        throw std::invalid_argument(fmt::format("a level with {} objects needs {} rows, and has {}", total,
                                                2 * firstOpenRow, grid.Rows()));
    Random random = The<Random>().Fork(The<Clock>().LocalNow().Millisecond());
    for (int afterPair = 2; afterPair <= total; afterPair += 2) {
        const int row = random.Range(firstOpenRow, half);
        const int wanted = random.Range(0, grid.Columns());
        const auto column = ColumnWithRoom(grid, wanted, row);
        // A full row uses nothing up: the same bookings are offered to the next pair, and what is
        // left after the middle row is dropped.
        if (!column)
            continue;
        // Pairs fill both halves alike, so a column with room in this row has room in the mirrored
        // one too. For 4 objects at complexity 3, the pass with `afterPair` 4 places only one, and
        // the fourth waits for `PlaceInMiddle`.
        PlaceNext(bookings, grid.cells[*column][row]);
        // The very last object is kept for the middle row, unless the level is even and the draw was a hit.
        if (afterPair < total || (complexity == 0 && column == wanted))
            PlaceNext(bookings, grid.cells[*column][grid.Rows() - 1 - row]);
    }
}

void PlaceInMiddle(Grid& grid, int complexity, Bookings& bookings) {
    // Ten rows and complexity 3 give row 8. The sum is taken in 64 bits, so that a huge complexity
    // is refused below instead of overflowing.
    const int64_t middle = int64_t{grid.Rows() / 2} + complexity;
    if (middle < 0 || middle >= grid.Rows())
        throw std::invalid_argument(fmt::format("complexity {} makes {} the middle row of a level of {} rows",
                                                complexity, middle, grid.Rows()));
    const int row = static_cast<int>(middle);
    Random random = The<Random>().Fork(The<Clock>().LocalNow().Second());
    if (const auto column = ColumnWithRoom(grid, random.Range(0, grid.Columns()), row))
        PlaceNext(bookings, grid.cells[*column][row]);
}

ColonyPlaceData BaseOf(Side side) {
    return {{ContentData::baseColony}, side, 1, side};
}

LevelData Finish(Grid grid, bool addBaseColony) {
    if (addBaseColony) {
        // The bases go in last and replace whatever stands in the first and last row of the middle
        // column.
        auto& middle = grid.cells[grid.Columns() / 2];
        middle.front().content = BaseOf(Side::Second);
        middle.back().content = BaseOf(Side::First);
    }
    LevelData level{grid.Columns(), grid.Rows()};
    for (int z = 0; z < level.sizeZ; ++z) {
        for (int x = 0; x < level.sizeX; ++x) {
            const auto& content = grid.cells[x][z].content;
            level.cells.push_back({x, z, content ? Packer::PackString(*content) : ""});
        }
    }
    return level;
}

} // namespace

LevelData Generator::Generate(int column, int row, int complexity, int numberColony, bool addBaseColony) {
    return Generate(column, row, complexity, numberColony, 0, 0, addBaseColony);
}

LevelData Generator::Generate(int column, int row, int complexity, int numberColony, int numberTowers,
                              int mine, bool addBaseColony) {
    Bookings bookings{{numberColony, AddColonyToCell}, {numberTowers, AddTowerToCell}, {mine, AddMineToCell}};
    Random random = The<Random>().Fork(The<Clock>().LocalNow().ticks);
    const int colonyKey = random.Range(0, 100);
    // Towers go first only if their key is smaller; a tie leaves the colonies first. The mines at
    // index 2 are not touched.
    if (const int towerKey = random.Range(0, 100); towerKey < colonyKey)
        std::swap(bookings[0], bookings[1]);
    return Finish(FillLevel(CreateLevel(column, row), complexity, std::move(bookings)), addBaseColony);
}

Grid Generator::CreateLevel(int column, int row) {
    if (column < 1 || row < 1)
        throw std::invalid_argument(fmt::format("a level cannot have {} columns and {} rows", column, row));
    return {column, row};
}

Grid Generator::FillLevel(Grid grid, int complexity, Bookings bookings) {
    int total = 0;
    for (const auto& booking : bookings)
        total += booking.count;
    if (total >= 2)
        PlacePairs(grid, complexity, bookings, total);
    // Runs for even totals too, since a pair may have left its second object over. With nothing
    // booked it is skipped, and the complexity is then not checked.
    if (total > 0)
        PlaceInMiddle(grid, complexity, bookings);
    return grid;
}

bool Generator::CanPutContent(const Grid& grid, int column, int row) {
    const auto taken = [&](int x, int z) {
        return x >= 0 && x < grid.Columns() && z >= 0 && z < grid.Rows() && grid.cells[x][z].content;
    };
    // The cells before and after in the same column are not looked at, so objects may stand
    // directly behind each other. Cells outside the grid count as free.
    for (int z = row - 1; z <= row + 1; ++z)
        if (taken(column - 1, z) || taken(column + 1, z))
            return false;
    return !taken(column, row);
}

int Generator::FindCellInRow(const Grid& grid, int row) {
    for (int column = 0; column < grid.Columns(); ++column)
        if (CanPutContent(grid, column, row))
            return column + row * grid.Columns();
    return -1;
}

void Generator::AddColonyToCell(Cell& cell) {
    cell.content = ColonyPlaceData{{ContentData::colony}, Side::Second};
}

void Generator::AddTowerToCell(Cell& cell) {
    cell.content = LevelPlaceData{{ContentData::tower}, Side::Second};
}

void Generator::AddMineToCell(Cell& cell) {
    cell.content = LevelPlaceData{{ContentData::mine}, Side::Second};
}

} // namespace Tessaron::DrelmachLevelGenerator
