#include "battle/sides/cards/UnitsBuilderRender.h"

#include "battle/sides/people/views/OverlookedHint.h"
#include "engine/core/Find.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"
#include "platform/Console.h"

namespace {

constexpr float secondsToCloseUp = 0.2f;
constexpr int hintsForNewcomer = 3;
/// Whoever knows how to drag may be waiting for the enemy's next step.
constexpr float patienceWithThoseWhoDragged = 3;

/// Lets a card glide from where it was to the place that the bar has given it since.
void GlideFrom(Node& card, Vec3 before) {
    Tween::KillAllOf(card);
    card.SetPosition(before);
    Tween::Value(card, card.Offset(), Math::zero, secondsToCloseUp, [&card](Vec3 at) { card.SetOffset(at); });
}

} // namespace

TroopCardKind UnitsBuilderRender::LookOf(const std::string& kind) {
    if (const auto* look = FindBy(looks, &TroopCardKind::tag, kind))
        return *look;
    if (kindsWithoutLook.insert(kind).second)
        Console::Error("The bar has no card for the kind \"{}\"", kind);
    auto borrowed = looks.front();
    borrowed.tag = kind;
    return borrowed;
}

Ref<SlotUnitRender> UnitsBuilderRender::AddSlot(const std::string& kind, int cost) {
    const auto& slot =
        slots.emplace_back(MakeSlot(Instantiate(settings->slot->GetNode(), settings->GetNode()), LookOf(kind),
                                    static_cast<float>(cost), spawnArea.center.z));
    slot->onBuild.Add(*this, [this](const TroopSpawnPlace& order) { onBuild.Raise(order); });
    slot->Hide();
    return slot;
}

void UnitsBuilderRender::RemoveSlot(std::string_view kind) {
    const auto used =
        std::ranges::find_if(slots, [&](const auto& slot) { return slot->KindData().tag == kind; });
    if (used == slots.end())
        return;
    std::vector<std::pair<Ref<Node>, Vec3>> behind;
    for (auto next = used + 1; next != slots.end(); ++next)
        behind.emplace_back((*next)->Transform(), (*next)->Transform()->Position());

    slots.erase(used);
    for (const auto& [card, before] : behind)
        if (card->ActiveInHierarchy())
            GlideFrom(*card, before);
}

void UnitsBuilderRender::SetResource(float amount, const std::vector<PriceUnits>& prices) {
    for (const auto& slot : slots)
        if (const auto* entry = FindBy(prices, &PriceUnits::kindID, slot->KindData().tag))
            slot->SetResource(entry->price > 0 ? amount / static_cast<float>(entry->price) : 1);
}

void UnitsBuilderRender::SetPlayable(bool playable) {
    for (const auto& slot : slots)
        playable ? slot->Activate() : slot->Deactivate();
}

void UnitsBuilderRender::WithholdCards() {
    for (const auto& slot : slots)
        slot->SetWithheld(true);
}

void UnitsBuilderRender::OfferCard(std::string_view kind) {
    for (const auto& slot : slots)
        if (slot->KindData().tag == kind)
            slot->SetWithheld(false);
}

void UnitsBuilderRender::Show() {
    for (const auto& slot : slots)
        slot->Show();
    if (!std::exchange(shown, true) && settings->secondsToHint > 0)
        hints = StartTask(ShowDrags());
}

// A newcomer sees it a few times. Whoever has dragged sees it again when he gathers people and sends none: he
// needs no more of them, so nobody points at those who wait.
Routine UnitsBuilderRender::ShowDrags() {
    int left = hintsForNewcomer;
    float patience = settings->secondsToHint;
    for (float idle = 0;; co_await NextFrame()) {
        const bool rich = std::ranges::any_of(slots, [](const auto& slot) { return slot->CanBePaidTwice(); });
        if (rich)
            OverlookedHint::RestAll();
        const bool held = std::ranges::any_of(slots, [](const auto& slot) { return slot->IsHeld(); });
        if (held) {
            left = 0;
            patience = settings->secondsToHint * patienceWithThoseWhoDragged;
        }
        idle = held || (left == 0 && !rich) ? 0 : idle + The<Clock>().Delta();
        if (idle < patience)
            continue;
        idle = 0;
        const auto* ready = FindIf(
            slots, [rich](const auto& slot) { return slot->IsReady() && (!rich || slot->CanBePaidTwice()); });
        if (ready && (rich || left-- > 0))
            (*ready)->RunTutorial();
    }
}

void UnitsBuilderRender::Hide() {
    for (const auto& slot : slots)
        slot->Hide();
    shown = false;
    StopHints();
}

void UnitsBuilderRender::RunTutorialBuildingShip() {
    if (!slots.empty())
        slots.front()->RunTutorial();
}
