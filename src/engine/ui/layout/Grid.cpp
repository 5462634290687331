/*
 * Fits members into equal cells. `CellsFor` settles the width, the number across, the number down
 * and then the height, in that order, as each builds on those before. Measuring the height and
 * placing both go through it, so they agree for the same width. `InnerWidth` has no width to go by
 * and reckons from the members and `columns` alone.
 */
#include "engine/ui/layout/Grid.h"

COMPONENT_AFTER(Grid, LayoutGroup, cell, gap, columns)

float Grid::CellWidth(const Members& members, WidthOf widthOf) const {
    if (cell.x > 0)
        return cell.x;
    float width = 0;
    for (auto* member : members)
        width = std::max(width, (member->*widthOf)());
    return width;
}

Grid::Cells Grid::CellsFor(const Members& members, float width) const {
    Cells cells{{CellWidth(members, &RectTransform::WishedWidth), cell.y}, columns, 0};
    // The last cell needs no gap after it, so one is added to the width, and 0.01 makes up for
    // rounding: width 320, cell 100 and gap 10 give 330.01 / 110, thus 3 across.
    if (columns <= 0)
        cells.across =
            std::max(1, Math::FloorToInt((width + gap.x + 0.01f) / std::max(1.f, cells.size.x + gap.x)));
    else if (cell.x <= 0)
        cells.size.x = std::max(0.f, (width + gap.x) / columns - gap.x);
    // Rounds up: 7 members, 3 across, give 6 / 3 + 1 = 3 rows.
    cells.down = (static_cast<int>(members.size()) - 1) / cells.across + 1;
    if (cell.y <= 0)
        for (auto* member : members)
            cells.size.y = std::max(cells.size.y, member->HeightFor(cells.size.x));
    return cells;
}

float Grid::InnerWidth(const Members& members, WidthOf widthOf) const {
    // Without fixed columns the least width is that of one column, and the wished width has all
    // members in one row.
    const size_t unbound = widthOf == &RectTransform::LeastWidth ? 1 : members.size();
    return (CellWidth(members, widthOf) + gap.x) * (columns > 0 ? columns : unbound) - gap.x;
}

float Grid::InnerHeight(const Members& members, float width) const {
    return Extent(CellsFor(members, width)).y;
}

void Grid::Place(const Members& members, const Rect& room) const {
    const Cells cells = CellsFor(members, room.Size().x);
    const Vec2 corner = room.min + (room.Size() - Extent(cells)) * Alignment();
    int index = 0;
    for (auto* member : members) {
        // Integer division: with 3 across, index 4 goes to column 1 of row 1, counted from 0.
        const Vec2 place(index % cells.across, index / cells.across);
        member->Place(Rect::At(corner + place * (cells.size + gap), cells.size));
        ++index;
    }
}
