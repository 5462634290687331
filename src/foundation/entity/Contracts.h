#pragma once

#include "engine/core/Ref.h"

class Node;

// What battle objects of any kind may offer. The classes behind these are `Tracked`.

class IHealthable {
public:
    virtual void IncreaseHealth(float amount) = 0;
    virtual void DecreaseHealth(float amount) = 0;

protected:
    ~IHealthable() = default;
};

/// Stands somewhere, and so can be found by its place. The node stays the same while it is registered.
class ITransform {
public:
    virtual Ref<Node> Transform() const = 0;

protected:
    ~ITransform() = default;
};
