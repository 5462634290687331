/*
 * Stacks members downwards. Each member's width is settled first, as its height depends on it. The
 * wished heights then go through `Share`, and the alignment divides whatever room they leave above
 * and below.
 */
#include "engine/ui/layout/Column.h"

#include "engine/ui/layout/Share.h"

#include <numeric>

COMPONENT_AFTER(Column, LayoutGroup, gap)

float Column::InnerWidth(const Members& members, WidthOf widthOf) const {
    float width = 0;
    for (auto* member : members)
        width = std::max(width, (member->*widthOf)());
    return width;
}

float Column::InnerHeight(const Members& members, float width) const {
    // Starts at minus one gap, because the loop adds one per member: heights 10 and 20 with a gap
    // of 5 give -5 + 15 + 25 = 35.
    float height = -gap;
    for (auto* member : members)
        height += member->HeightFor(member->WidthWithin(width, true)) + gap;
    return height;
}

void Column::Place(const Members& members, const Rect& room) const {
    std::vector<Claim> claims;
    for (auto* member : members) {
        const float wished = member->HeightFor(member->WidthWithin(room.Size().x, true));
        // Only a member that grows and has no given height may give way down to its minimum. Any
        // other claims its wish three times over, so it keeps that height even where the room is
        // too small.
        const float least = member->Grow() > 0 && member->GivenSize().y <= 0 ? member->Min().y : wished;
        claims.push_back({wished, least, least, member->Grow()});
    }
    // Needs at least one member: the count is unsigned, and 0 - 1 would wrap.
    const float gaps = gap * (members.size() - 1);
    const auto heights = Share(claims, room.Size().y - gaps);

    float y =
        room.min.y + (room.Size().y - std::accumulate(heights.begin(), heights.end(), gaps)) * Alignment().y;
    for (size_t i = 0; i < members.size(); ++i) {
        const float width = members[i]->WidthWithin(room.Size().x, true);
        members[i]->Place(
            Rect::At({room.min.x + (room.Size().x - width) * Alignment().x, y}, {width, heights[i]}));
        y += heights[i] + gap;
    }
}
