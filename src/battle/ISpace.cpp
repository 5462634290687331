/*
 * Turns the ray into the box's own frame, where the faces lie square to the axes, and narrows the
 * stretch of the ray that is inside on all three axes.
 */
#include "battle/ISpace.h"

std::optional<Vec3> OrientedBox::FirstCrossing(const Ray& ray) const {
    // The conjugate undoes the turn only if `rotation` has unit length.
    const Quat toLocal = glm::conjugate(rotation);
    const Vec3 origin = toLocal * (ray.origin - center), direction = toLocal * ray.direction;

    constexpr float endless = std::numeric_limits<float>::infinity();
    float enters = -endless, leaves = endless;
    for (int axis = 0; axis < 3; ++axis) {
        // Parallel to these faces the division below would fail: the ray misses if it runs outside
        // them, else this axis sets no limit.
        if (direction[axis] == 0) {
            if (std::abs(origin[axis]) > extents[axis])
                return {};
            continue;
        }
        // From -5 with direction 1 and extent 2, the middle is 5 and the half 2, so the ray is
        // inside from 3 to 7.
        const float middle = -origin[axis] / direction[axis];
        const float half = extents[axis] / std::abs(direction[axis]);
        enters = std::max(enters, middle - half);
        leaves = std::min(leaves, middle + half);
    }
    // No common stretch, a box wholly behind the ray, or a ray without direction.
    if (enters > leaves || leaves < 0 || leaves == endless)
        return {};
    // Turning keeps distances, so the value found in the box's frame also holds on the original
    // ray.
    return ray.At(enters >= 0 ? enters : leaves);
}
