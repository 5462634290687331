#pragma once

#include "engine/ui/UiComponent.h"

/// Arranges those children of its node that are switched on and hang on no anchor: widths first, then
/// heights.
class LayoutGroup : public UiComponent {
public:
    using Members = std::vector<RectTransform*>;

    static Members MembersOf(const Node& node);

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Reflow(); }
    void OnDisable() override { Reflow(); }

    float WishedWidth() const { return Width(&RectTransform::WishedWidth); }
    float LeastWidth() const { return Width(&RectTransform::LeastWidth); }
    float HeightFor(float width) const;
    void Arrange(const Rect& area) const;

protected:
    using WidthOf = float (RectTransform::*)();

    explicit LayoutGroup(Anchor align) : align(align) {}

    // These three see the room inside the padding, and at least one member.
    virtual float InnerWidth(const Members& members, WidthOf widthOf) const = 0;
    virtual float InnerHeight(const Members& members, float width) const = 0;
    virtual void Place(const Members& members, const Rect& room) const = 0;

    /// Where the members go of the room that they leave.
    Vec2 Alignment() const { return SharesOf(align).Center(); }

private:
    float Width(WidthOf widthOf) const;

    Vec4 pad{0}; ///< Left, top, right, bottom.
    Anchor align;
};
