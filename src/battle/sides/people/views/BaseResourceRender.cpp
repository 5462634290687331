#include "battle/sides/people/views/BaseResourceRender.h"

#include "engine/physics/Collider.h"
#include "engine/scene/Templates.h"

BaseResourceRender::BaseResourceRender(const Ref<Node>& pattern)
    : go(Instantiate(pattern)), animator(go->Get<Animator>()), input(go, go->Get<EventTrigger>()) {
    using enum EventTrigger::Kind;
    for (const auto kind : {Drag, BeginDrag, EndDrag})
        input.RemoveCallback(kind);
    input.InputCallback(PointerDown, [this](const PointerEvent&) { onPress.Raise(); });
    Reset();
}

void BaseResourceRender::OnTap(const Tracked& owner, const std::function<void()>& call) {
    onPress.Set(owner, call);
    input.Click.Set(owner, [call](auto&&...) { call(); });
}

void BaseResourceRender::Reset() {
    input.OverEnter.Set(*this, [this](auto&&...) { animator->SetBool("Overhead", true); });
    input.OverExit.Set(*this, [this](auto&&...) { animator->SetBool("Overhead", false); });
    SetTouchable(true);
}

void BaseResourceRender::Take() {
    input.OverEnter.Clear();
    input.OverExit.Clear();
    input.Click.Clear();
    onPress.Clear();
    // While it fades, taps belong to those that stand behind it.
    SetTouchable(false);
    animator->SetBool("Click", true);
}

void BaseResourceRender::SetTouchable(bool touchable) {
    if (const auto collider = go->Get<Collider>())
        collider->SetEnabled(touchable);
}

void BaseResourceRender::SetParent(const Ref<Node>& parent) {
    if (parent)
        go->SetParent(parent);
}
