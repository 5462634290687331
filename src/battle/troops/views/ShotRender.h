#pragma once

#include "engine/scene/OwnNode.h"

/// What is seen of something that leaves a muzzle.
class ShotRender {
public:
    explicit ShotRender(Ref<Node> pattern) : pattern(std::move(pattern)) {}

    /// Null before the first `SetState`, and after it went with a muzzle that it lay on.
    const Ref<Node>& Transform() const { return node; }

    /// Puts it at a place, looking at a point; a node that is not there is put up.
    void SetState(Vec3 startPoint, Vec3 direction);
    void SetParent(const Ref<Node>& parent) const;
    void MoveTo(Vec3 position) const;

protected:
    OwnNode node;

private:
    Ref<Node> pattern;
};
