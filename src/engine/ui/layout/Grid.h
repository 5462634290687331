#pragma once

#include "engine/ui/layout/LayoutGroup.h"

/// Puts its members into cells of one size, row by row.
class Grid : public LayoutGroup {
public:
    Grid() : LayoutGroup(Anchor::Top) {}

    void Fields(FieldVisitor& v) override;

private:
    struct Cells {
        Vec2 size;
        int across, down;
    };

    float InnerWidth(const Members& members, WidthOf widthOf) const override;
    float InnerHeight(const Members& members, float width) const override;
    void Place(const Members& members, const Rect& room) const override;
    float CellWidth(const Members& members, WidthOf widthOf) const;
    Cells CellsFor(const Members& members, float width) const;
    Vec2 Extent(const Cells& cells) const {
        return (cells.size + gap) * Vec2(cells.across, cells.down) - gap;
    }

    /// A length of 0 is that of the largest member; with `columns`, a width of 0 is an equal share.
    Vec2 cell{0};
    Vec2 gap{0};
    int columns = 0; ///< 0: as many as fit.
};
