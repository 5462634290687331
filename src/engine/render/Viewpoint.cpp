/*
 * Turns a position, rotation and lens into a clip matrix and six planes, and answers questions of
 * visibility from them. Reach gives half the visible width and height at a depth; the projection
 * and both viewport conversions rest on it, so they agree. The matrix and planes are computed only
 * in the constructor, so changing the public fields later does not update them.
 */
#include "engine/render/Viewpoint.h"

#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>

Viewpoint::Viewpoint(Vec3 position, Quat rotation, const Lens& lens, float aspect)
    : position(position), rotation(rotation), forward(rotation * Math::forward), lens(lens), aspect(aspect) {
    const Vec2 half = Reach(lens.nearClip);
    const auto project = lens.orthographicSize > 0 ? glm::orthoLH_NO<float> : glm::frustumLH_NO<float>;
    toClip = project(-half.x, half.x, -half.y, half.y, lens.nearClip, lens.farClip) *
             glm::inverse(Math::Compose(position, rotation, Math::one));
    const Mat4 rows = glm::transpose(toClip);
    for (int i = 0; i < 6; ++i) {
        // Left, right, bottom, top, near, far, with normals pointing inwards; dividing by the
        // normal's length makes dot products distances in world units.
        const Vec4 plane = rows[3] + (i % 2 ? -rows[i / 2] : rows[i / 2]);
        planes[i] = plane / glm::length(Vec3(plane));
    }
}

Vec2 Viewpoint::Reach(float depth) const {
    if (lens.orthographicSize > 0)
        return Vec2(aspect, 1) * lens.orthographicSize;
    return Vec2(aspect, 1) * depth * std::tan(glm::radians(lens.fieldOfView) / 2);
}

Vec3 Viewpoint::ToViewport(Vec3 world) const {
    const Vec3 seen = glm::conjugate(rotation) * (world - position);
    // World y points up but viewport y down, hence the minus; the tiny depth avoids a division by
    // zero.
    const Vec2 share = Vec2(seen.x, -seen.y) / Reach(seen.z == 0 ? 1e-6f : seen.z);
    return {share / 2.f + .5f, seen.z};
}

Vec3 Viewpoint::FromViewport(Vec3 point) const {
    const Vec2 across = (Vec2(point) * 2.f - 1.f) * Reach(point.z);
    return position + rotation * Vec3(across.x, -across.y, point.z);
}

Ray Viewpoint::RayThrough(Vec2 viewportPoint) const {
    const Vec3 start = FromViewport({viewportPoint, lens.nearClip});
    return {start, glm::normalize(FromViewport({viewportPoint, lens.farClip}) - start)};
}

bool Viewpoint::Sees(const Bounds& bounds) const {
    return std::ranges::all_of(planes, [&](Vec4 plane) {
        // The right side is how far the box reaches along the normal, so a box fails only when
        // wholly beyond one plane.
        return glm::dot(plane, Vec4(bounds.center, 1)) >= -glm::dot(glm::abs(Vec3(plane)), bounds.extents);
    });
}

uint8_t Viewpoint::SidesLeft(Vec3 center, float radius) const {
    uint8_t sides = 0;
    for (size_t i = 0; i < planes.size(); ++i)
        sides |= (glm::dot(planes[i], Vec4(center, 1)) < -radius) << i;
    return sides;
}
