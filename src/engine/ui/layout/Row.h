#pragma once

#include "engine/ui/layout/LayoutGroup.h"

/// Puts its members side by side, each with its own height.
class Row : public LayoutGroup {
public:
    Row() : LayoutGroup(Anchor::Center) {}

    void Fields(FieldVisitor& v) override;

private:
    float InnerWidth(const Members& members, WidthOf widthOf) const override;
    float InnerHeight(const Members& members, float width) const override;
    void Place(const Members& members, const Rect& room) const override;
    std::vector<float> Widths(const Members& members, float room) const;

    float gap = 0;
    bool stretch = false; ///< Makes those without a given height as high as the row.
};
