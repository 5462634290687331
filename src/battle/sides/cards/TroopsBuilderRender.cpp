/*
 * Keeps the marks on the player's spawn places, their "Shut" signs and the cards in step with what
 * stands on the field. Show collects the marks and starts WatchPlaces, which calls RefreshMarks;
 * Hide stops that routine and clears marks and signs. The laneIsFree that a refresh finds goes to
 * the cards and also sets how often the routine looks.
 */
#include "battle/sides/cards/TroopsBuilderRender.h"

#include "battle/sides/cards/DropPlaces.h"
#include "battle/sides/cards/SlotTroopRender.h"
#include "battle/sides/cards/TroopsBuider.h"
#include "engine/time/Waits.h"

namespace {

constexpr double secondsBetweenLooks = 0.5;
/// From there an enemy stops whoever stands on a place.
constexpr float reachAhead = 1.5f;

/// Whether an enemy stands on that ground, or so near before it that it will not be free in a moment.
bool IsShut(Bounds ground) {
    // Half the reach goes to the centre and half to the extent, so the near edge stays and the far
    // one moves by 1.5: a ground from -0.35 to 0.35 becomes -0.35 to 1.85.
    ground.center.z += reachAhead / 2;
    ground.extents.z += reachAhead / 2;
    return std::ranges::any_of(ViewBattlefield::Troops(Side::Second),
                               [&](const auto& enemy) { return enemy->WalkSize().Intersects(ground); });
}

void ShowShut(const Node& place, bool shut) {
    if (const auto sign = place.Find("Shut"))
        sign->SetActive(shut);
}

} // namespace

Owned<SlotUnitRender> TroopsBuilderRender::MakeSlot(Ref<Node> card, TroopCardKind look, float price,
                                                    float zPosSpawn) const {
    return Make<SlotTroopRender>(std::move(card), std::move(look), price, zPosSpawn);
}

void TroopsBuilderRender::Show() {
    UnitsBuilderRender::Show();
    // A repeated Show leaves the marks and the running routine alone.
    if (updateSpawnPlaceRender)
        return;
    CollectMarks();
    updateSpawnPlaceRender = StartTask(WatchPlaces());
}

void TroopsBuilderRender::Hide() {
    UnitsBuilderRender::Hide();
    // Without this the next refresh would show the marks again.
    updateSpawnPlaceRender.reset();
    for (const auto& mark : SpawnPlaceRender())
        if (mark)
            mark->SetActive(false);
    for (const auto& place : View.PlacesSpawnZone1)
        if (place)
            ShowShut(*place, false);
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
    bool wasHeld = false;
    for (double nextLook = 0;; co_await NextFrame()) {
        const double now = The<Clock>().Time();
        const bool isHeld = std::ranges::any_of(Slots(), [](const auto& card) { return card->IsHeld(); });
        // Looks each frame while a card is held or no lane is free, once more after the release to
        // clear the signs, and otherwise every half second.
        if (isHeld || wasHeld || !laneIsFree || now >= nextLook) {
            RefreshMarks(isHeld);
            nextLook = now + secondsBetweenLooks;
        }
        wasHeld = isHeld;
    }
}

void TroopsBuilderRender::RefreshMarks(bool cardIsHeld) {
    auto places = View.PlacesSpawnZone1;
    std::erase(places, nullptr);
    // Marks and places are paired by index. CollectMarks skips a place without a mark, so unequal
    // counts allow no pairing and nothing is changed.
    if (places.size() != SpawnPlaceRender().size())
        return;
    // Empty unless a card is held over the field, and an empty value equals no centre below.
    const auto asked = cardIsHeld && DropPlaces::IsBattlefield()
                           ? DropPlaces::PlaceNear(DropPlaces::GetPos().x, places)
                           : std::nullopt;
    const auto groundOf = [](const Ref<Node>& place) {
        return Bounds{place->Position(), TroopsBuider::WalkAreaTroop() / 2.f};
    };
    laneIsFree = std::ranges::any_of(
        places, [&](const auto& place) { return !ViewBattlefield::IsOccupied(groundOf(place)); });
    // Where no lane is free, no card can be held, and the signs tell why.
    const bool showsEnemies = cardIsHeld || !laneIsFree;
    for (size_t i = 0; i < places.size(); ++i) {
        const Bounds ground = groundOf(places[i]);
        const bool taken = ViewBattlefield::IsOccupied(ground);
        SpawnPlaceRender()[i]->SetActive(!taken);
        // In the lane under the pointer any troop on the place brings up the sign. In the others
        // the place must also have an enemy on it or within reach ahead, while a card is held or
        // no lane is free.
        ShowShut(*places[i], taken && (asked == ground.center || (showsEnemies && IsShut(ground))));
    }
    // Told on each refresh; a card redraws itself when the value has changed.
    for (const auto& card : Slots())
        card->SetLaneIsFree(laneIsFree);
}
