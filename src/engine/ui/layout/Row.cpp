/*
 * Sets members out from left to right. `Widths` shares out the room, and both `InnerHeight` and
 * `Place` use it, so that a member is measured at the width it gets when placed in the same room.
 * Heights follow from the widths, for each member by itself.
 */
#include "engine/ui/layout/Row.h"

#include "engine/ui/layout/Share.h"

#include <numeric>

COMPONENT_AFTER(Row, LayoutGroup, gap, stretch)

float Row::InnerWidth(const Members& members, WidthOf widthOf) const {
    float width = -gap;
    for (auto* member : members)
        width += (member->*widthOf)() + gap;
    return width;
}

std::vector<float> Row::Widths(const Members& members, float room) const {
    std::vector<Claim> claims;
    // A given width takes the place of the minimum as the floor to which a member can be squeezed.
    for (auto* member : members)
        claims.push_back({member->WishedWidth(), member->LeastWidth(),
                          member->GivenSize().x > 0 ? member->GivenSize().x : member->Min().x,
                          member->Grow()});
    return Share(claims, room - gap * (members.size() - 1));
}

float Row::InnerHeight(const Members& members, float width) const {
    const auto widths = Widths(members, width);
    float height = 0;
    for (size_t i = 0; i < members.size(); ++i)
        height = std::max(height, members[i]->HeightFor(widths[i]));
    return height;
}

void Row::Place(const Members& members, const Rect& room) const {
    const auto widths = Widths(members, room.Size().x);
    // The sum starts with the gaps: widths 50 and 30 with a gap of 10 take 90, so in a room of 100
    // an alignment of 0.5 begins at 5.
    const float taken = std::accumulate(widths.begin(), widths.end(), gap * (members.size() - 1));
    float x = room.min.x + (room.Size().x - taken) * Alignment().x;
    for (size_t i = 0; i < members.size(); ++i) {
        float height = members[i]->HeightFor(widths[i]);
        // A member that reports no height, or has none given while `stretch` is on, fills the row;
        // its vertical offset below is then 0.
        if (height <= 0 || (stretch && members[i]->GivenSize().y <= 0))
            height = room.Size().y;
        members[i]->Place(
            Rect::At({x, room.min.y + (room.Size().y - height) * Alignment().y}, {widths[i], height}));
        x += widths[i] + gap;
    }
}
