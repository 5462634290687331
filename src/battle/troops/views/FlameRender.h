#pragma once

#include "engine/scene/OwnNode.h"

/// What is seen of a jet of flame.
class FlameRender {
public:
    explicit FlameRender(Ref<Node> pattern) : pattern(std::move(pattern)) {}

    /// Null before the first `SetState`, and after it went with a muzzle that it lay on.
    const Ref<Node>& Transform() const { return node; }

    /// Puts it at a place, looking at a point; a node that is not there is put up.
    void SetState(Vec3 startPoint, Vec3 direction);
    /// Starts its particles anew.
    void Show() const;
    /// No more flames come, and those in the air burn out.
    void Hide() const;
    void SetParent(const Ref<Node>& parent) const;

private:
    Ref<Node> pattern;
    OwnNode node;
};
