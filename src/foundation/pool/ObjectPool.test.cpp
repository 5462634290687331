/*
 * Checks the order, the limit and the clearing of pools, with arrows that go back when they raise
 * `onRelease`. References that turn null show which arrows the pool has ended.
 */
#include "foundation/pool/CacherObjects.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct Arrow : Tracked, IPoolObject {
    void SetParent(const Ref<Node>&) override {}
};

Owned<Arrow> Fletch() {
    return Make<Arrow>();
}

} // namespace

TEST_CASE("a pool makes no more than its limit and hands out the last released first") {
    HeadlessGame game;
    ObjectPool<Arrow> pool(Fletch, 2, 1);
    CHECK(pool.Size() == 1);
    const auto a = pool.GetObject(), b = pool.GetObject();
    CHECK_FALSE(pool.GetObject());

    a->onRelease.Raise();
    b->onRelease.Raise();
    CHECK(pool.GetObject() == b);

    // Ends `a`, the only free one; `b` is out and stays alive.
    pool.Clear({});
    CHECK_FALSE(a);
    CHECK(b);
    CHECK(pool.InstanceCount() == 2);
    // The count is still 2 after clearing, so the limit leaves no room for a replacement.
    CHECK_FALSE(pool.GetObject());
}

TEST_CASE("a maker that has nothing to give uses up no place in the pool") {
    HeadlessGame game;
    ObjectPool<Arrow> pool([] { return Owned<Arrow>(); });
    CHECK_FALSE(pool.GetObject());
    CHECK(pool.InstanceCount() == 0);
}

TEST_CASE("a cacher knows which objects are out, and clears each once even if that releases it") {
    HeadlessGame game;
    CacherObjects<Arrow> quiver(Fletch, 10, 3);
    int out = 0;
    quiver.onRegistry.Add(game, [&](Arrow&) { ++out; });
    quiver.onUnregistry.Add(game, [&](Arrow&) { --out; });
    const auto a = quiver.GetObject(), b = quiver.GetObject();
    a->onRelease.Raise();
    CHECK(quiver.All() == std::vector{b});
    CHECK(out == 1);
    // `a` is alive but back in the pool, and only objects that are out are searched.
    CHECK_FALSE(quiver.Get([&](Arrow& arrow) { return a == &arrow; }));

    int cleared = 0;
    quiver.Clear([&](Arrow& arrow) {
        ++cleared;
        // Puts the arrow back into the pool while it is being cleared; it must not be visited
        // again from there.
        arrow.onRelease.Raise();
    });
    // One was out and two were free.
    CHECK(cleared == 3);
    CHECK(quiver.Size() == 0);
    CHECK_FALSE(b);
}
