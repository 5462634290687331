#include "battle/sides/cards/UnitsBuilderRender.h"

#include "engine/core/Find.h"
#include "engine/tweens/Tween.h"
#include "platform/Console.h"

namespace {

constexpr float secondsToCloseUp = 0.2f;
constexpr int mostHints = 3;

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
    slot->onBeginDrag.Add(*this, [this](const TroopCardKind&) { hints.Cancel(); });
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
            slot->SetResource(entry->price > 0 ? Math::Clamp01(amount / static_cast<float>(entry->price))
                                               : 1);
}

void UnitsBuilderRender::SetPlayable(bool playable) {
    for (const auto& slot : slots)
        playable ? slot->Activate() : slot->Deactivate();
}

void UnitsBuilderRender::Show() {
    for (const auto& slot : slots)
        slot->Show();
    if (!std::exchange(shown, true))
        StartHints();
}

void UnitsBuilderRender::StartHints() {
    const auto hint = [this] {
        if (const auto* ready = FindIf(slots, [](const auto& slot) { return slot->IsAffordable(); }))
            (*ready)->RunTutorial();
    };
    if (settings->secondsToHint > 0)
        hints = Timer::In(*this, settings->secondsToHint, hint, mostHints);
}

void UnitsBuilderRender::Hide() {
    for (const auto& slot : slots)
        slot->Hide();
    shown = false;
    hints.Cancel();
}

void UnitsBuilderRender::RunTutorialBuildingShip() {
    if (!slots.empty())
        slots.front()->RunTutorial();
}
