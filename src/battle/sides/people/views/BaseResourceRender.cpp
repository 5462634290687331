/*
 * Ties the pointer events of an instantiated template to a tap callback and to the animator.
 * `Reset` makes the item respond, and `Take` or `IgnorePointer` cuts off hovering, tapping and the
 * collider together. As both also drop the callback, `OnTap` has to be called again after a later
 * `Reset`.
 */
#include "battle/sides/people/views/BaseResourceRender.h"

#include "engine/physics/Collider.h"
#include "engine/scene/Templates.h"

BaseResourceRender::BaseResourceRender(const Ref<Node>& pattern)
    : go(Instantiate(pattern)), animator(go->Get<Animator>()), Input(go, go->Get<EventTrigger>()) {
    using enum EventTrigger::Kind;
    for (const auto kind : {Drag, BeginDrag, EndDrag})
        Input.RemoveCallback(kind);
    Input.InputCallback(PointerDown, [this](const PointerEvent&) { onPress.Raise(); });
    Reset();
}

void BaseResourceRender::OnTap(const Tracked& owner, const std::function<void()>& call) {
    // Press and click share one callback. If it takes the item on the press, `Take` clears the
    // click as well, so the same tap does not count twice.
    onPress.Set(owner, call);
    Input.Click.Set(owner, [call](auto&&...) { call(); });
}

void BaseResourceRender::Reset() {
    Input.OverEnter.Set(*this, [this](auto&&...) { animator->SetBool("Overhead", true); });
    Input.OverExit.Set(*this, [this](auto&&...) { animator->SetBool("Overhead", false); });
    SetTouchable(true);
}

void BaseResourceRender::Take() {
    IgnorePointer();
    animator->SetBool("Click", true);
}

void BaseResourceRender::IgnorePointer() {
    Input.OverEnter.Clear();
    Input.OverExit.Clear();
    Input.Click.Clear();
    onPress.Clear();
    SetTouchable(false);
}

void BaseResourceRender::SetTouchable(bool touchable) {
    if (const auto collider = go->Get<Collider>())
        collider->SetEnabled(touchable);
}

void BaseResourceRender::SetParent(const Ref<Node>& parent) {
    if (parent)
        go->SetParent(parent);
}
