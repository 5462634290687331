/*
 * Gathers the members anew for each question and takes off the padding, so that the derived
 * layouts deal only with the room inside. An empty group is answered here, which spares them that
 * case. Widths are asked for without a given room, heights for a given width.
 */
#include "engine/ui/layout/LayoutGroup.h"

LayoutGroup::Members LayoutGroup::MembersOf(const Node& node) {
    Members members;
    for (Node& child : node.Children())
        if (auto& rect = RectTransform::Of(child); child.ActiveSelf() && rect.At() == Anchor::None)
            members.push_back(&rect);
    return members;
}

void LayoutGroup::Fields(FieldVisitor& v) {
    v.All("pad, align", pad, align);
    if (v.reading)
        Reflow();
}

float LayoutGroup::Width(WidthOf widthOf) const {
    const auto members = MembersOf(GetNode());
    return pad.x + pad.z + (members.empty() ? 0 : InnerWidth(members, widthOf));
}

float LayoutGroup::HeightFor(float width) const {
    const auto members = MembersOf(GetNode());
    // Padding wider than the group leaves a width of 0, not a negative one.
    return pad.y + pad.w + (members.empty() ? 0 : InnerHeight(members, std::max(0.f, width - pad.x - pad.z)));
}

void LayoutGroup::Arrange(const Rect& area) const {
    if (const auto members = MembersOf(GetNode()); !members.empty())
        Place(members, area.Shrunk(pad));
}
