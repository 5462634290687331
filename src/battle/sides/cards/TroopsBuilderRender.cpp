#include "battle/sides/cards/TroopsBuilderRender.h"

#include "battle/sides/cards/TroopsBuider.h"
#include "engine/core/Find.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"
#include "platform/Console.h"

namespace {

constexpr double secondsBetweenLooks = 0.5;
constexpr float secondsToCloseUp = 0.2f;
constexpr int mostHints = 3;

/// Lets a card glide from where it was to the place that the bar has given it since.
void GlideFrom(Node& card, Vec3 before) {
    Tween::KillAllOf(card);
    card.SetPosition(before);
    Tween::Value(card, card.Offset(), Math::zero, secondsToCloseUp, [&card](Vec3 at) { card.SetOffset(at); });
}

} // namespace

TroopsBuilderRender::TroopsBuilderRender(const Ref<Node>& bar, Bounds spawnArea)
    : settings(bar->Get<TroopsBuilderRenderSettings>()), spawnArea(spawnArea) {}

TroopCardKind TroopsBuilderRender::LookOf(const std::string& kind) {
    if (const auto* look = FindBy(settings->icons, &TroopCardKind::tag, kind))
        return *look;
    if (kindsWithoutLook.insert(kind).second)
        Console::Error("The bar has no card for the troop \"{}\"", kind);
    auto borrowed = settings->icons.empty() ? TroopCardKind() : settings->icons.front();
    borrowed.tag = kind;
    return borrowed;
}

Ref<SlotTroopRender> TroopsBuilderRender::AddSlot(const std::string& kind, int cost) {
    const auto& slot = troopSlots.emplace_back(
        Make<SlotTroopRender>(Instantiate(settings->slot->GetNode(), settings->GetNode()), LookOf(kind),
                              static_cast<float>(cost), spawnArea.center.z));
    slot->onBuild.Add(*this, [this](const TroopSpawnPlace& order) { onBuild.Raise(order); });
    slot->onBeginDrag.Add(*this, [this](const TroopCardKind&) { hints.Cancel(); });
    slot->Hide();
    return slot;
}

void TroopsBuilderRender::RemoveSlot(std::string_view kind) {
    const auto used =
        std::ranges::find_if(troopSlots, [&](const auto& slot) { return slot->KindData().tag == kind; });
    if (used == troopSlots.end())
        return;
    std::vector<std::pair<Ref<Node>, Vec3>> behind;
    for (auto next = used + 1; next != troopSlots.end(); ++next)
        behind.emplace_back((*next)->Transform(), (*next)->Transform()->Position());

    (*used)->Destroy();
    troopSlots.erase(used);
    for (const auto& [card, before] : behind)
        if (card->ActiveInHierarchy())
            GlideFrom(*card, before);
}

void TroopsBuilderRender::SetResource(float amount, const std::vector<PriceUnits>& prices) {
    for (const auto& slot : troopSlots)
        if (const auto* entry = FindBy(prices, &PriceUnits::kindID, slot->KindData().tag))
            slot->SetResource(entry->price > 0 ? Math::Clamp01(amount / static_cast<float>(entry->price))
                                               : 1);
}

void TroopsBuilderRender::SetPlayable(bool playable) {
    for (const auto& slot : troopSlots)
        playable ? slot->Activate() : slot->Deactivate();
}

void TroopsBuilderRender::Show() {
    for (const auto& slot : troopSlots)
        slot->Show();
    if (updateSpawnPlaceRender)
        return;
    CollectMarks();
    updateSpawnPlaceRender = StartTask(WatchPlaces());
    StartHints();
}

void TroopsBuilderRender::StartHints() {
    const auto hint = [this] {
        if (const auto* ready = FindIf(troopSlots, [](const auto& slot) { return slot->IsAffordable(); }))
            (*ready)->RunTutorial();
    };
    if (settings->secondsToHint > 0)
        hints = Timer::In(*this, settings->secondsToHint, hint, mostHints);
}

void TroopsBuilderRender::Hide() {
    for (const auto& slot : troopSlots)
        slot->Hide();
    HideMarks();
    hints.Cancel();
}

void TroopsBuilderRender::HideMarks() {
    updateSpawnPlaceRender.reset();
    if (!settings)
        return;
    for (const auto& mark : SpawnPlaceRender())
        if (mark)
            mark->SetActive(false);
}

void TroopsBuilderRender::CollectMarks() {
    settings->spawnPlacesRender.clear();
    for (const auto& place : View.PlacesSpawnZone1) {
        const auto mark = place ? place->Find("spawnPlaceRender") : nullptr;
        if (!mark)
            continue;
        settings->spawnPlacesRender.push_back(mark);
        mark->SetActive(true);
        if (mark->ChildCount() > 0)
            mark->Child(0)->SetActive(false);
    }
}

Routine TroopsBuilderRender::WatchPlaces() {
    while (settings) {
        RefreshMarks();
        co_await GameSeconds(secondsBetweenLooks);
    }
}

void TroopsBuilderRender::RefreshMarks() {
    auto places = View.PlacesSpawnZone1;
    std::erase(places, nullptr);
    if (places.size() != SpawnPlaceRender().size() || ViewBattlefield::Troops().empty())
        return;
    for (size_t i = 0; i < places.size(); ++i)
        SpawnPlaceRender()[i]->SetActive(
            !ViewBattlefield::IsOccupied({places[i]->Position(), TroopsBuider::WalkAreaTroop() / 2.f}));
}

void TroopsBuilderRender::RunTutorialBuildingShip() {
    if (!troopSlots.empty())
        troopSlots.front()->RunTutorial();
}

void TroopsBuilderRender::Destroy() {
    for (const auto& slot : std::exchange(troopSlots, {}))
        slot->Destroy();
    HideMarks();
    if (settings)
        settings->GetNode().Destroy();
}
