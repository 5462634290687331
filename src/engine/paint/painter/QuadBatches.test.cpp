/*
 * Counts the batches that come from quads beside and over each other, all 100 by 100 and without a
 * texture.
 */
#include "engine/paint/painter/QuadBatches.h"

#include <doctest/doctest.h>

namespace {

constexpr Rect screen{Vec2(0), Vec2(1000)};

void Add(QuadBatches& batches, QuadKind kind, float left) {
    const Quad quad{.area = {{left, 0}, {left + 100, 100}}};
    batches.Add({kind, nullptr, screen}, {&quad, 1});
}

} // namespace

TEST_CASE("buttons side by side share their draw calls, one that lies over another does not") {
    QuadBatches batches;
    // Neighbours share an edge, which does not count as overlap.
    for (const float left : {0.f, 100.f, 200.f}) {
        Add(batches, QuadKind::Block, left);
        Add(batches, QuadKind::Glyph, left);
    }
    REQUIRE(batches.All().size() == 2);
    CHECK(batches.All()[0].quads.size() == 3);

    // Lies over the glyph that spans 200 to 300, so it cannot join the blocks beneath it.
    Add(batches, QuadKind::Block, 250);
    CHECK(batches.All().size() == 3);

    // Clear of all others, so both join the first batches.
    Add(batches, QuadKind::Block, 400);
    Add(batches, QuadKind::Glyph, 400);
    CHECK(batches.All().size() == 3);
}

TEST_CASE("what the clip hides is not drawn") {
    QuadBatches batches;
    Add(batches, QuadKind::Block, 1000);
    CHECK(batches.All().empty());
}
