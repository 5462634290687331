/*
 * Blends, steps, turns and measures floats, vectors, rotations and boxes, and keeps no state
 * between calls. The functions that turn along a vector or about one take its direction from
 * Normalized and test for its zero answer before they build a rotation. Blends clamp their share
 * through Clamp01, and stepping functions answer the goal itself once it is within reach, so that
 * repeated steps arrive exactly.
 */
#include "engine/core/Math.h"

#include <algorithm>
#include <climits>
#include <cmath>

namespace Math {
namespace {

constexpr float shortest = 1e-5f;

// Needs a unit vector. Near the poles a cross product with up would shrink towards zero, so from
// 0.9 on forward takes its place.
Vec3 AnyPerpendicular(Vec3 direction) {
    return glm::normalize(glm::cross(direction, std::abs(direction.y) < 0.9f ? up : forward));
}

} // namespace

float Clamp01(float value) {
    return std::clamp(value, 0.f, 1.f);
}

float Lerp(float from, float to, float t) {
    return from + (to - from) * Clamp01(t);
}

Vec3 Lerp(Vec3 from, Vec3 to, float t) {
    return from + (to - from) * Clamp01(t);
}

float InverseLerp(float from, float to, float value) {
    return from == to ? 0 : Clamp01((value - from) / (to - from));
}

float MoveTowards(float from, float to, float maxStep) {
    return std::abs(to - from) <= maxStep ? to : from + (to > from ? maxStep : -maxStep);
}

int Truncate(double value) {
    // The cast is undefined for NaN and for values outside int, and clamp lets NaN through, hence
    // the separate test.
    return std::isnan(value) ? 0 : static_cast<int>(std::clamp<double>(value, INT_MIN, INT_MAX));
}

int FloorToInt(double value) {
    return Truncate(std::floor(value));
}

int CeilToInt(double value) {
    return Truncate(std::ceil(value));
}

int RoundToInt(double value) {
    return Truncate(std::nearbyint(value));
}

float SqrLength(Vec3 v) {
    return glm::dot(v, v);
}

bool Same(Vec3 a, Vec3 b) {
    return SqrLength(a - b) < 1e-10f;
}

Vec3 Normalized(Vec3 v) {
    const float length = glm::length(v);
    return length > shortest ? v / length : zero;
}

float Angle(Vec3 a, Vec3 b) {
    const float lengths = std::sqrt(SqrLength(a) * SqrLength(b));
    if (lengths < 1e-15f)
        return 0;
    // Rounding can push the quotient just past 1, where acos gives NaN.
    return glm::degrees(std::acos(std::clamp(glm::dot(a, b) / lengths, -1.f, 1.f)));
}

Vec3 MoveTowards(Vec3 from, Vec3 to, float maxStep) {
    const float distance = glm::distance(from, to);
    // The test for zero keeps a negative step from dividing by no distance.
    return distance <= maxStep || distance == 0 ? to : from + (to - from) / distance * maxStep;
}

Vec3 RotateTowards(Vec3 from, Vec3 to, float maxRadians, float maxLengthStep) {
    const Vec3 start = Normalized(from), goal = Normalized(to);
    // Without two directions there is nothing to turn, so the vector moves in a straight line.
    if (start == zero || goal == zero)
        return MoveTowards(from, to, maxLengthStep);
    const float length = MoveTowards(glm::length(from), glm::length(to), maxLengthStep);
    if (glm::radians(Angle(start, goal)) <= maxRadians)
        return goal * length;
    Vec3 axis = Normalized(glm::cross(start, goal));
    // Opposite directions have no cross product. A level start turns about up, so forward passes
    // through right on its way to -forward.
    if (axis == zero)
        axis = std::abs(start.y) < shortest ? up : AnyPerpendicular(start);
    return glm::angleAxis(maxRadians, axis) * start * length;
}

Quat Euler(Vec3 angles) {
    const Vec3 radians = glm::radians(angles);
    return glm::angleAxis(radians.y, up) * glm::angleAxis(radians.x, right) *
           glm::angleAxis(radians.z, forward);
}

Vec3 EulerAngles(Quat rotation) {
    const glm::mat3 m = glm::mat3_cast(rotation);
    // Column 2 is where forward ends up, and its level part is the cosine of the turn about x.
    const float level = std::hypot(m[2].x, m[2].z);
    Vec3 radians{std::atan2(-m[2].y, level), std::atan2(m[2].x, m[2].z), std::atan2(m[0].y, m[1].y)};
    if (level < 1e-4f) // straight up or down: the turns about y and z are one
        radians = {radians.x, std::atan2(-m[0].z, m[0].x), 0};
    Vec3 angles = glm::degrees(radians);
    for (int i = 0; i < 3; ++i)
        angles[i] = angles[i] < -1e-4f ? angles[i] + 360 : std::max(angles[i], 0.f);
    return angles;
}

Quat AngleAxis(float angle, Vec3 axis) {
    axis = Normalized(axis);
    return axis == zero ? noTurn : glm::angleAxis(glm::radians(angle), axis);
}

Quat LookRotation(Vec3 direction, Vec3 upwards) {
    const Vec3 z = Normalized(direction);
    if (z == zero)
        return noTurn;
    Vec3 x = Normalized(glm::cross(upwards, z));
    // The direction is parallel to upwards, so any sideways axis at a right angle to it will do.
    if (x == zero)
        x = std::abs(z.x) < shortest ? right : AnyPerpendicular(z);
    return glm::normalize(glm::quat_cast(glm::mat3(x, glm::cross(z, x), z)));
}

float Angle(Quat a, Quat b) {
    const Quat between = glm::conjugate(a) * b;
    const float sine = glm::length(Vec3(between.x, between.y, between.z));
    // A quaternion and its negative are the same turn, hence the absolute value. Unlike acos,
    // atan2 stays exact for small angles.
    return glm::degrees(2 * std::atan2(sine, std::abs(between.w)));
}

Quat Slerp(Quat from, Quat to, float t) {
    return glm::normalize(glm::slerp(from, to, Clamp01(t)));
}

Quat Lerp(Quat from, Quat to, float t) {
    t = Clamp01(t);
    // Flipping the sign takes the short way, and also keeps the sum from vanishing before it is
    // normalized.
    return glm::normalize(from * (1 - t) + to * (glm::dot(from, to) < 0 ? -t : t));
}

Quat RotateTowards(Quat from, Quat to, float maxAngle) {
    const float angle = Angle(from, to);
    // 30 of 90 degrees is a share of a third. A negative maxAngle is clamped to 0 by Slerp, so it
    // does not turn away.
    return angle <= maxAngle || angle == 0 ? to : Slerp(from, to, maxAngle / angle);
}

Mat4 Compose(Vec3 position, Quat rotation, Vec3 scale) {
    const glm::mat3 turn = glm::mat3_cast(rotation);
    return {Vec4(turn[0] * scale.x, 0), Vec4(turn[1] * scale.y, 0), Vec4(turn[2] * scale.z, 0),
            Vec4(position, 1)};
}

} // namespace Math

bool Bounds::Intersects(const Bounds& other) const {
    return glm::all(glm::lessThanEqual(Min(), other.Max())) &&
           glm::all(glm::lessThanEqual(other.Min(), Max()));
}

// The box only grows, and a default one already holds the origin. Start from Between(point, point)
// to leave that out.
void Bounds::Encapsulate(Vec3 point) {
    *this = Between(glm::min(Min(), point), glm::max(Max(), point));
}

Bounds Bounds::Transformed(const Mat4& matrix) const {
    // Absolute columns add up the farthest reach on each axis: after a quarter turn about y,
    // extents of {1, 2, 3} become {3, 2, 1}.
    const glm::mat3 reach(glm::abs(Vec3(matrix[0])), glm::abs(Vec3(matrix[1])), glm::abs(Vec3(matrix[2])));
    return {Vec3(matrix * Vec4(center, 1)), reach * extents};
}
