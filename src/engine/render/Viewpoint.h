#pragma once

#include "engine/core/Math.h"

#include <array>

/// From where, and through what lens, a picture is seen.
class Viewpoint {
public:
    struct Lens {
        float fieldOfView = 30;     ///< From the bottom to the top.
        float orthographicSize = 0; ///< Half the height seen without perspective; 0 for perspective.
        float nearClip = 1, farClip = 300;
    };

    Viewpoint(Vec3 position, Quat rotation, const Lens& lens, float aspect);

    /// x and y run from 0,0 at the upper left to 1,1; z is the distance ahead, negative behind.
    Vec3 ToViewport(Vec3 world) const;
    Vec3 FromViewport(Vec3 point) const;
    /// Starts on the near plane.
    Ray RayThrough(Vec2 viewportPoint) const;
    bool Sees(const Bounds& bounds) const;
    bool Sees(Vec3 center, float radius) const { return SidesLeft(center, radius) == 0; }
    /// A bit for each of the six sides of the view that a sphere lies wholly beyond.
    uint8_t SidesLeft(Vec3 center, float radius) const;
    /// The share of the picture's height that a thing of that size takes up there.
    float ShareOfHeight(Vec3 world, float size) const {
        return size / 2 / Reach(glm::distance(world, position)).y;
    }
    float DepthOf(Vec3 world) const { return glm::dot(world - position, forward); }

    Vec3 position;
    Quat rotation;
    Vec3 forward;
    Lens lens;
    Mat4 toClip;

private:
    /// Half the width and height of what is seen that far ahead.
    Vec2 Reach(float depth) const;

    float aspect;
    std::array<Vec4, 6> planes;
};
