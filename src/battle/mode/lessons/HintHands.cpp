/*
 * Drives the hints that point at something, one update per frame. Both kinds go through the base
 * update, which rests other hints; the card hint does so only while a matching card is ready, the
 * people hint in each frame. The card's demonstration runs as a routine beside these updates and
 * relies on the same search for a ready card.
 */
#include "battle/mode/lessons/HintHands.h"

#include "battle/mode/lessons/FightTutorialRender.h"
#include "battle/sides/cards/DragHandler.h"
#include "battle/sides/cards/UnitsBuilderRender.h"
#include "battle/sides/people/People.h"
#include "battle/sides/people/views/OverlookedHint.h"
#include "engine/render/Camera.h"

COMPONENT(HintAtCard, kind)
COMPONENT(HintAtPeople, hand)

void TeachingHand::LateUpdate() {
    OverlookedHint::RestAll();
    if (bar)
        bar->RestHints();
}

void HintAtCard::LateUpdate() {
    if (ReadyCard())
        TeachingHand::LateUpdate();
}

Routine HintAtCard::Demonstrate() {
    constexpr double secondsOfOneDrag = 1.9;
    while (true) {
        // A hint that is closing starts no further demonstration, even if the card is ready.
        co_await Until([this] { return ReadyCard() && !GetNode().Get<TutorialTipSettings>()->closing; });
        ReadyCard()->RunTutorial();
        co_await GameSeconds(secondsOfOneDrag);
    }
}

Ref<SlotUnitRender> HintAtCard::ReadyCard() const {
    const auto ready = [this](const Owned<SlotUnitRender>& card) {
        return card->KindData().tag == kind && card->IsReady() &&
               !card->Transform()->GetInChildren<DragHandler>(Among::All)->IsDrag();
    };
    const auto* found = bar ? FindIf(bar->Slots(), ready) : nullptr;
    return found ? found->get() : nullptr;
}

void HintAtPeople::LateUpdate() {
    TeachingHand::LateUpdate();
    constexpr float heightOfChest = 0.3f;
    const auto waiting = People::Waiting(Side::First);
    // The hand stays with the same person while he still waits; otherwise it moves to the last in
    // the list, or to nobody.
    if (!Holds(waiting, shown))
        shown = waiting.empty() ? nullptr : waiting.back();
    const auto camera = Camera::Main();
    hand->SetActive(shown && camera);
    if (!hand->ActiveSelf())
        return;
    hand->SetPosition(
        Vec3(Vec2(camera->WorldToScreenPoint(shown->Transform()->Position() + Math::up * heightOfChest)), 0));
}
