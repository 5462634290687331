#pragma once

#include "engine/core/Math.h"

/// A rectangle along the axes, y down: `min` is its upper left corner. Its right and lower borders are
/// outside.
struct Rect {
    Vec2 min{0}, max{0};

    static Rect At(Vec2 corner, Vec2 size) { return {corner, corner + size}; }
    static Rect Around(Vec2 center, Vec2 size) { return {center - size / 2.f, center + size / 2.f}; }
    static Rect Everything() { return {Vec2(-1e6f), Vec2(1e6f)}; }

    Vec2 Size() const { return max - min; }
    Vec2 Center() const { return (min + max) / 2.f; }
    /// (0, 0) gives the upper left corner, (1, 1) the lower right.
    Vec2 PointAt(Vec2 share) const { return min + Size() * share; }
    bool IsEmpty() const { return max.x <= min.x || max.y <= min.y; }
    bool Contains(Vec2 p) const { return p.x >= min.x && p.y >= min.y && p.x < max.x && p.y < max.y; }
    Rect Intersection(const Rect& other) const {
        return {glm::max(min, other.min), glm::min(max, other.max)};
    }
    Rect Joined(const Rect& other) const { return {glm::min(min, other.min), glm::max(max, other.max)}; }
    Rect Grown(float by) const { return {min - by, max + by}; }
    /// By left, top, right and bottom; never to less than nothing.
    Rect Shrunk(Vec4 by) const {
        const Vec2 corner = min + Vec2(by.x, by.y);
        return {corner, glm::max(corner, max - Vec2(by.z, by.w))};
    }
    bool operator==(const Rect&) const = default;
};
