/*
 * Places a marker over its building place and turns its looks into animator flags. Without an
 * animator the looks change nothing, but taps still count.
 */
#include "settlement/construction/SlotMarker.h"

#include "battle/sides/buildings/PlaceForBuilding.h"
#include "engine/animation/Animator.h"
#include "foundation/ui/elements/UIElementsPool.h"

SlotMarker::SlotMarker(const Ref<Node>& marker, const Ref<Node>& place)
    : Transform(place), PlaceNum(place->Get<PlaceForBuilding>()->numKey),
      KindPlace(place->Get<PlaceForBuilding>()->kindPlace), root(marker), animator(marker->Get<Animator>()),
      input(Make<InputInfo<Ref<SlotMarker>>>(this, marker->Get<EventTrigger>())) {
    constexpr float aboveGround = 0.01f;
    root->SetPosition(place->Position() + Math::up * aboveGround);
    // The number tells apart the tags of markers that would otherwise share one.
    if (const auto info = root->Get<TriggerInfo>())
        info->tag += std::to_string(PlaceNum);
    input->Click.Add(*this, [this](const auto&, const auto&) {
        // The look changes before the event, so a listener may still replace it with another.
        ShowSelect();
        onClick.Raise();
    });
}

void SlotMarker::Look(bool select, bool active, bool unactive, std::optional<bool> buildFinished) {
    if (!animator)
        return;
    animator->SetBool("Select", select);
    animator->SetBool("Active", active);
    animator->SetBool("Unactive", unactive);
    // Without a value the flag stays as it was, so `ShowUnactive` does not clear a finished build.
    if (buildFinished)
        animator->SetBool("BuildFinished", *buildFinished);
}

void SlotMarker::ShowBuildProgress(float progress) {
    if (animator)
        animator->SetFloat("Progress", progress);
}
