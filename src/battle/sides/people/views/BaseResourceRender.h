#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/OwnNode.h"
#include "foundation/input/InputInfo.h"

/// Something that lies on the field and waits to be tapped.
class BaseResourceRender : public Tracked {
public:
    /// When it has left untaken, and whenever it appears.
    Event<> onRelease, onSpawned;

    explicit BaseResourceRender(const Ref<Node>& pattern);

    const Ref<Node>& Transform() const { return go; }
    /// Until the next `Take`. The finger is answered when it comes down, not only when it is lifted.
    void OnTap(const Tracked& owner, const std::function<void()>& call);
    void Reset();
    void Take();
    void SetParent(const Ref<Node>& parent);

protected:
    /// Until the next `Reset`, the pointer passes through it.
    void IgnorePointer();

    OwnNode go;
    Ref<Animator> animator;
    InputInfo<Ref<Node>> Input;

private:
    void SetTouchable(bool touchable);

    Event<> onPress;
};
