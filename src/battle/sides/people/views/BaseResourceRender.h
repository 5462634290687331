#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/OwnNode.h"
#include "foundation/input/InputInfo.h"

/// Something that lies on the field and waits to be tapped.
class BaseResourceRender : public Tracked {
public:
    explicit BaseResourceRender(const Ref<Node>& pattern);

    const Ref<Node>& Transform() const { return go; }
    /// Until the next `Take`. The finger is answered when it comes down, not only when it is lifted.
    void OnTap(const Tracked& owner, const std::function<void()>& call);
    void Reset();
    void Take();
    void SetParent(const Ref<Node>& parent);

protected:
    OwnNode go;
    Ref<Animator> animator;

private:
    void SetTouchable(bool touchable);

    InputInfo<Ref<Node>> input;
    Event<> onPress;
};
