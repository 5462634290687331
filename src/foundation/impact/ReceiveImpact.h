#pragma once

#include "engine/scene/Node.h"
#include "foundation/impact/ImpactData.h"

/// Names the surface of its node.
class MaterialObject : public Component {
public:
    std::string nameSurface;

    void Fields(FieldVisitor& v) override;
};

/// Where hits on a collider arrive: the hitter raises `onImpact`.
class ReceiveImpact : public Component {
public:
    /// Handlers added after `Start` find the surface of this node in `materialObject2`, if it names one.
    Event<ImpactData&> onImpact;
    Ref<MaterialObject> materalObject2;

    void Start() override;
};

class ReceiveExplosion : public Component {
public:
    Event<const ExplosionData&> onExplosion;
};
