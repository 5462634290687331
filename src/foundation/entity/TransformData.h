#pragma once

#include "engine/scene/Node.h"
#include "foundation/entity/ComponentEntity.h"

/// The node of an entity. Movers write through it, so that a filter can overrule them.
class TransformData : public ComponentEntityOf<TransformData> {
public:
    using Filter = std::function<Vec3(Vec3 current, Vec3 requested)>;

    Ref<Node> transform;
    Filter filtersPos;
    /// Takes and answers forward directions.
    Filter filtersRot;

    explicit TransformData(Ref<Node> transform) : transform(std::move(transform)) {}

    void NewPositionWithFilter(Vec3 position) {
        transform->SetPosition(filtersPos ? filtersPos(transform->Position(), position) : position);
    }
    void NewRotateWithFilter(Vec3 forward) {
        transform->SetRotation(
            Math::LookRotation(filtersRot ? filtersRot(transform->Forward(), forward) : forward));
    }
};
