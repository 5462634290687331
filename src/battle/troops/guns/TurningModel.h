#pragma once

#include "engine/scene/Node.h"

/// A part of a model that is pointed at things: a cannon, the head of a tower.
class TurningModel : public Tracked {
public:
    explicit TurningModel(Ref<Node> model) : model(std::move(model)) {}

    const Ref<Node>& Transform() const { return model; }
    Vec3 Direction() const { return model->Forward(); }
    /// Turns about the vertical only.
    void LookAt(Vec3 point) const { model->LookAt({point.x, model->Position().y, point.z}); }

private:
    Ref<Node> model;
};
