#pragma once

#include "naval/combat/level/ContentData.h"
#include "naval/combat/level/LevelData.h"

#include <functional>

namespace Tessaron::DrelmachLevelGenerator {

struct Cell {
    std::optional<CellContent> content;
};

/// The sea while it is being filled: `cells[column][row]`.
struct Grid {
    std::vector<std::vector<Cell>> cells;

    Grid(int columns, int rows) : cells(columns, std::vector<Cell>(rows)) {}
    int Columns() const { return static_cast<int>(cells.size()); }
    int Rows() const { return cells.empty() ? 0 : static_cast<int>(cells.front().size()); }
};

/// Scatters the enemy's colonies, towers and mines over a grid, mirrored between its two halves. The level
/// depends on the time of day and on the seed of the run. Numbers that allow no level throw
/// `std::invalid_argument`.
class Generator {
public:
    struct BookWorldObject {
        int count = 0;
        std::function<void(Cell&)> onAddObjectToCellOfGrid;
    };

    static LevelData Generate(int column, int row, int complexity, int numberColony, bool addBaseColony);
    /// Whether colonies or towers are placed first is left to chance; mines come last.
    static LevelData Generate(int column, int row, int complexity, int numberColony, int numberTowers,
                              int mine, bool addBaseColony);

    static Grid CreateLevel(int column, int row);
    /// Uses the bookings up one after another. What finds no room in the row drawn for it is dropped.
    static Grid FillLevel(Grid grid, int complexity, std::vector<BookWorldObject> bookings);

    /// The cell is empty, and so are the columns on both sides of it, from the row before to the row after.
    static bool CanPutContent(const Grid& grid, int column, int row);
    /// The first cell of the row that can take something, as `column + row * columns`; -1 if there is none.
    static int FindCellInRow(const Grid& grid, int row);
    static int FindCellForColony(const Grid& grid, int row) { return FindCellInRow(grid, row); }

    static void AddColonyToCell(Cell& cell);
    static void AddTowerToCell(Cell& cell);
    static void AddMineToCell(Cell& cell);
};

} // namespace Tessaron::DrelmachLevelGenerator

namespace Tessaron {
using DrelmachLevelGenerator::Generator;
}
