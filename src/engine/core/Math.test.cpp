/*
 * Pins down the directions, order and limits of the math functions with turns that can be followed
 * by hand.
 */
#include "engine/core/Math.h"
#include "testing/Near.h"

using namespace Math;

TEST_CASE("a positive turn about y takes ahead to the right, and angles turn about z, x, then y") {
    CHECK(Euler({0, 90, 0}) * forward == Near(right));
    CHECK(Euler({90, 0, 0}) * forward == Near(-up));
    // The turn about z takes right to up, x takes up to ahead, and y takes ahead to right. Any
    // other order ends elsewhere.
    CHECK(Euler({90, 90, 90}) * right == Near(right));
    // 320 must not come back as -40, and 90 about x reaches the branch where y and z merge.
    for (const Vec3 angles : {Vec3{10, 200, 30}, Vec3{320, 0, 0}, Vec3{90, 45, 0}})
        CHECK(EulerAngles(Euler(angles)) == Near(angles, 0.01f));
}

TEST_CASE("looking works in every direction, and in none") {
    for (const Vec3 direction : {right, up, -up, -forward, Normalized({1, 2, 3})})
        CHECK(LookRotation(direction) * forward == Near(direction));
    CHECK(LookRotation(zero) == noTurn);
    CHECK(Normalized({1e-6f, 0, 0}) == zero);
    CHECK(Angle(zero, up) == 0);
}

TEST_CASE("moving and turning towards a goal never overshoots") {
    CHECK(MoveTowards(zero, right, 5) == right);
    CHECK(MoveTowards(zero, right * 4.f, 1) == right);
    // The angle allows the whole turn, but the length only goes from 1 to 2.
    CHECK(RotateTowards(forward, right * 3.f, pi, 1) == Near(right * 2.f));
    CHECK(RotateTowards(forward, -forward, pi / 2, 0) == Near(right));
    CHECK(Angle(noTurn, RotateTowards(noTurn, Euler({0, 90, 0}), 30)) == doctest::Approx(30));
}

TEST_CASE("floats become integers with halves to even and without overflow") {
    CHECK(RoundToInt(2.5) == 2);
    CHECK(RoundToInt(3.5) == 4);
    CHECK(Truncate(1e30) == INT_MAX);
    CHECK(FloorToInt(NAN) == 0);
}
