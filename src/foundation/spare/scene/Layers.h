#pragma once

#include "engine/scene/Node.h"

/// The layers that code knows by name.
namespace Layers {

inline Layer None() {
    return {};
}
inline Layer Weapon() {
    return Layer::Named("Weapon");
}
inline Layer Player() {
    return Layer::Named("Player");
}
inline Layer Debris() {
    return Layer::Named("Debris");
}
inline Layer Props() {
    return Layer::Named("Props");
}

/// Refuses a number that no mask has room for.
void Set(const Ref<Node>& obj, Layer layer, bool recursive);

} // namespace Layers
