#include "battle/sides/cards/TroopsBuilderRender.h"

#include "battle/sides/cards/SlotTroopRender.h"
#include "battle/sides/cards/TroopsBuider.h"
#include "engine/time/Waits.h"

namespace {
constexpr double secondsBetweenLooks = 0.5;
} // namespace

Owned<SlotUnitRender> TroopsBuilderRender::MakeSlot(Ref<Node> card, TroopCardKind look, float price,
                                                    float zPosSpawn) const {
    return Make<SlotTroopRender>(std::move(card), std::move(look), price, zPosSpawn);
}

void TroopsBuilderRender::Show() {
    UnitsBuilderRender::Show();
    if (updateSpawnPlaceRender)
        return;
    CollectMarks();
    updateSpawnPlaceRender = StartTask(WatchPlaces());
}

void TroopsBuilderRender::Hide() {
    UnitsBuilderRender::Hide();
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
