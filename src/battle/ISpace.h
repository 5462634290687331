#pragma once

#include "engine/core/Math.h"

#include <optional>

/// A box that may stand at any angle.
struct OrientedBox {
    Vec3 center{0};
    Vec3 extents{0}; ///< Half the size.
    Quat rotation = Math::noTurn;

    /// Where an endless ray first crosses the surface: from inside, that is where it leaves.
    std::optional<Vec3> FirstCrossing(const Ray& ray) const;
};

/// Takes up room on the field.
class ISpace {
public:
    virtual int ID() const = 0;
    virtual OrientedBox WalkSize() const = 0;
    virtual OrientedBox Dimensions() const = 0;

protected:
    ~ISpace() = default;
};
