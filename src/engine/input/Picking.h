#pragma once

#include "engine/input/PointerTargets.h"

/// On the main camera: the layers whose colliders the pointer finds. Without one, all but "Ignore".
class PointerLayers : public Component {
public:
    LayerMask layers;

    void Fields(FieldVisitor& v) override;
};

namespace Picking {

/// The nodes of the interface that would stop the pointer at that pixel, from front to back.
std::vector<Ref<Node>> InterfaceAt(Vec2 pixel);
/// The nearest collider at that pixel, whatever of the interface lies over it.
PointerHit InWorld(Vec2 pixel);
/// The foremost node of the interface, or else the nearest collider. `apart` and all below it are passed
/// over.
PointerHit At(Vec2 pixel, const Ref<Node>& apart = {});

} // namespace Picking
