#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

// Space is left-handed: x to the right, y up, z ahead. Angles are in degrees unless a name says otherwise.

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

namespace Math {

inline constexpr float pi = 3.14159265358979f;
inline constexpr Vec3 zero{0, 0, 0}, one{1, 1, 1};
inline constexpr Vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1};
inline constexpr Quat noTurn{1, 0, 0, 0};

float Clamp01(float value);
/// `t` is clamped to 0…1.
float Lerp(float from, float to, float t);
Vec3 Lerp(Vec3 from, Vec3 to, float t);
/// Where `value` lies between the two, clamped to 0…1; 0 when they are equal.
float InverseLerp(float from, float to, float value);
float MoveTowards(float from, float to, float maxStep);

/// Conversions to `int` clamp to its range first; what is not a number becomes 0.
int Truncate(double value);
int FloorToInt(double value);
int CeilToInt(double value);
/// Halves go to the even neighbour.
int RoundToInt(double value);

float SqrLength(Vec3 v);
/// Whether the squared distance is below 1e-10.
bool Same(Vec3 a, Vec3 b);
/// Zero for a vector of length 1e-5 or less.
Vec3 Normalized(Vec3 v);
/// 0…180; 0 when either is too short to have a direction.
float Angle(Vec3 a, Vec3 b);
Vec3 MoveTowards(Vec3 from, Vec3 to, float maxStep);
/// Turns by at most `maxRadians` and changes the length by at most `maxLengthStep`.
Vec3 RotateTowards(Vec3 from, Vec3 to, float maxRadians, float maxLengthStep);

/// Turns about z, then x, then y.
Quat Euler(Vec3 angles);
/// Each angle in 0…360.
Vec3 EulerAngles(Quat rotation);
Quat AngleAxis(float angle, Vec3 axis);
/// No turn for a direction of zero.
Quat LookRotation(Vec3 direction, Vec3 upwards = up);
float Angle(Quat a, Quat b);
/// Blends of rotations take the short way round and clamp `t`.
Quat Slerp(Quat from, Quat to, float t);
Quat Lerp(Quat from, Quat to, float t);
Quat RotateTowards(Quat from, Quat to, float maxAngle);

/// Scales, then turns, then moves.
Mat4 Compose(Vec3 position, Quat rotation, Vec3 scale);

} // namespace Math

/// A box along the axes. Its borders belong to it.
struct Bounds {
    Vec3 center{0};
    Vec3 extents{0}; ///< Half the size.

    static Bounds Between(Vec3 min, Vec3 max) { return {(min + max) / 2.f, (max - min) / 2.f}; }
    Vec3 Min() const { return center - extents; }
    Vec3 Max() const { return center + extents; }
    Vec3 Size() const { return extents * 2.f; }
    Vec3 ClosestPoint(Vec3 point) const { return glm::clamp(point, Min(), Max()); }
    bool Contains(Vec3 point) const { return ClosestPoint(point) == point; }
    bool Intersects(const Bounds& other) const;
    void Encapsulate(Vec3 point);
    /// The box along the axes around this one after it was moved, turned and scaled.
    Bounds Transformed(const Mat4& matrix) const;
};

struct Ray {
    Vec3 origin{0};
    Vec3 direction = Math::forward;

    Vec3 At(float distance) const { return origin + direction * distance; }
};
