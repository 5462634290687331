#pragma once

#include "engine/ui/layout/LayoutGroup.h"

/// Puts its members one below the other, as wide as itself unless they have a given width or stand `alone`.
class Column : public LayoutGroup {
public:
    Column() : LayoutGroup(Anchor::Top) {}

    void Fields(FieldVisitor& v) override;

private:
    float InnerWidth(const Members& members, WidthOf widthOf) const override;
    float InnerHeight(const Members& members, float width) const override;
    void Place(const Members& members, const Rect& room) const override;

    float gap = 0;
};
