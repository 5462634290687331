/*
 * Runs the player's row of cards: makes a slot for each card, passes its orders on through
 * `onBuild`, and tells it what share of its price is there. Slots are found by the tag of their
 * look, which therefore has to equal the kind in the price list. `Show` starts two routines that
 * demonstrate the drag, one for newcomers and one for hoarders, and `Hide` ends both.
 */
#include "battle/sides/cards/UnitsBuilderRender.h"

#include "battle/sides/people/views/OverlookedHint.h"
#include "engine/core/Find.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"
#include "platform/Console.h"

namespace {

constexpr float secondsToCloseUp = 0.2f;
constexpr int lessonsOfADrag = 3;
/// They may be waiting for the enemy's next step.
constexpr float patienceWithHoarders = 3;

/// Lets a card glide from where it was to the place that the bar has given it since.
void GlideFrom(Node& card, Vec3 before) {
    Tween::KillAllOf(card);
    card.SetPosition(before);
    // Zero is the place in the bar, so the offset read after `SetPosition` is the way the card
    // still has to go.
    Tween::Value(card, card.Offset(), Math::zero, secondsToCloseUp, [&card](Vec3 at) { card.SetOffset(at); });
}

} // namespace

TroopCardKind UnitsBuilderRender::LookOf(const std::string& kind) {
    if (const auto* look = FindBy(looks, &TroopCardKind::tag, kind))
        return *look;
    // `insert` reports true just for the first time, so a kind is logged once, however many cards
    // it gets.
    if (kindsWithoutLook.insert(kind).second)
        Console::Error("The bar has no card for the kind \"{}\"", kind);
    auto borrowed = looks.front();
    // Without its own tag the borrowed look would make `SetResource`, `OfferCard` and `RemoveSlot`
    // miss the slot.
    borrowed.tag = kind;
    return borrowed;
}

Ref<SlotUnitRender> UnitsBuilderRender::AddSlot(const std::string& kind, int cost) {
    const auto& slot =
        slots.emplace_back(MakeSlot(Instantiate(settings->slot->GetNode(), settings->GetNode()), LookOf(kind),
                                    static_cast<float>(cost), spawnArea.center.z));
    slot->onBuild.Add(*this, [this](const TroopSpawnPlace& order) { onBuild.Raise(order); });
    slot->onBeginDrag.Add(*this, [this](const TroopCardKind&) { hintsForNewcomer.reset(); });
    slot->Hide();
    return slot;
}

void UnitsBuilderRender::RemoveSlot(std::string_view kind) {
    const auto used =
        std::ranges::find_if(slots, [&](const auto& slot) { return slot->KindData().tag == kind; });
    if (used == slots.end())
        return;
    std::vector<std::pair<Ref<Node>, Vec3>> behind;
    // The places are noted before the erase, because afterwards the bar closes the gap and the
    // start of the glide would be lost.
    for (auto next = used + 1; next != slots.end(); ++next)
        behind.emplace_back((*next)->Transform(), (*next)->Transform()->Position());

    slots.erase(used);
    for (const auto& [card, before] : behind)
        if (card->ActiveInHierarchy())
            GlideFrom(*card, before);
}

void UnitsBuilderRender::SetResource(float amount, const std::vector<PriceUnits>& prices) {
    // The share is not capped here: 15 people for a price of 30 give 0.5, and 60 give 2. A free
    // card counts as paid once, which also avoids dividing by zero.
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
    // A repeated `Show` without a `Hide` between leaves the running hints alone, and a hint time
    // of zero or less turns them off.
    if (std::exchange(shown, true) || settings->secondsToHint <= 0)
        return;
    hintsForNewcomer = StartTask(TeachNewcomer());
    hintsForHoarder = StartTask(UrgeHoarder());
}

Ref<SlotUnitRender> UnitsBuilderRender::FindCard(bool (SlotUnitRender::*test)() const) const {
    const auto* found = FindIf(slots, [&](const auto& slot) { return ((*slot).*test)(); });
    return found ? found->get() : nullptr;
}

// He sees it a few times, and never again once he has dragged a card himself.
Routine UnitsBuilderRender::TeachNewcomer() {
    for (int shownSoFar = 0; shownSoFar < lessonsOfADrag; ++shownSoFar) {
        co_await GameSeconds(settings->secondsToHint);
        co_await Until([this] { return FindCard(&SlotUnitRender::IsReady); });
        FindCard(&SlotUnitRender::IsReady)->RunTutorial();
    }
}

// Whoever gathers people and sends none needs no more of them, so nobody points at those who wait.
Routine UnitsBuilderRender::UrgeHoarder() {
    const float patience = settings->secondsToHint * patienceWithHoarders;
    for (secondsHoarding = 0;; co_await NextFrame()) {
        const auto card = FindCard(&SlotUnitRender::CanBePaidTwice);
        if (card)
            OverlookedHint::RestAll();
        const bool sendsNone = card && card->IsReady() && !FindCard(&SlotUnitRender::IsHeld);
        secondsHoarding = sendsNone ? secondsHoarding + The<Clock>().Delta() : 0;
        // Past this check `card` cannot be null: the time grows only while there is one, and
        // `Show` starts the routine only with a patience above zero.
        if (secondsHoarding < patience)
            continue;
        secondsHoarding = 0;
        card->RunTutorial();
    }
}

void UnitsBuilderRender::Hide() {
    for (const auto& slot : slots)
        slot->Hide();
    shown = false;
    hintsForNewcomer.reset();
    hintsForHoarder.reset();
}

void UnitsBuilderRender::RunTutorialBuildingShip() {
    if (!slots.empty())
        slots.front()->RunTutorial();
}
