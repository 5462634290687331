/*
 * Checks the bounds of integer draws and how seeds decide the sequence.
 */
#include "engine/core/Random.h"

#include <climits>
#include <doctest/doctest.h>
#include <set>

TEST_CASE("integers leave out the upper bound") {
    Random random;
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i)
        drawn.insert(random.Range(-1, 2));
    CHECK(drawn == std::set{-1, 0, 1});
    CHECK(random.Range(4, 4) == 4);
    // This span does not fit in an int.
    CHECK(random.Range(INT_MIN, INT_MAX) < INT_MAX);
}

TEST_CASE("re-seeding repeats within a run and differs between runs") {
    Random run(1), sameRun(1), otherRun(2);
    // One extra draw puts this generator ahead, so the match below shows that Reseed drops the old
    // state.
    run.Bits();
    for (auto* random : {&run, &sameRun, &otherRun})
        random->Reseed(42);
    const auto first = run.Bits();
    CHECK(first == sameRun.Bits());
    CHECK(first != otherRun.Bits());
}
