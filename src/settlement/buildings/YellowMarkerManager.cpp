/*
 * Chooses one need of the village about once a second and switches the attention markers to match.
 * `Update` keeps the time, `Look` applies the choice to houses and workshops, and `NeedOf` makes
 * it from the record and the number of wins without changing anything.
 */
#include "settlement/buildings/YellowMarkerManager.h"

#include "engine/scene/Node.h"
#include "platform/time/Clock.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/houses/HouseRenderer.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"

namespace {

/// Until then the tutorial leads the player.
constexpr int winsForMarkers = 3;
constexpr int mostBreadWithoutMarker = 5;

} // namespace

COMPONENT(YellowMarkerManager, manager)

void YellowMarkerManager::Update() {
    updateTimer += The<Clock>().Delta();
    if (updateTimer < 1)
        return;
    // Starts again from zero instead of keeping the rest, so one long frame leads to one look, not
    // several.
    updateTimer = 0;
    if (manager->IsInitialized)
        Look();
}

void YellowMarkerManager::Look() {
    const int wins = manager->player->FightComplete();
    const auto need = NeedOf(*manager->State, wins);
    isMarkerShow = static_cast<bool>(need);
    // Before the third win, or in a full village, no house may keep a marker.
    if (wins < winsForMarkers || manager->IsFull())
        for (const auto& house : manager->houses)
            house->Render().HideAttentionMarker();
    if (need.house)
        manager->houses[*need.house]->Render().ShowAttentionMarker();

    // A marker that stays is not switched, or it would pop up anew every second.
    for (const Ref<Workshop>& workshop :
         {Ref<Workshop>(manager->mill), Ref<Workshop>(manager->cutblock), Ref<Workshop>(manager->fieldGrain)})
        if (workshop->Place() == need.workshop)
            workshop->ShowAttentionMarker();
        else
            workshop->HideAttentionMarker();
}

// The first match wins, so the order of the checks is the order of importance. The record must
// hold at least as many houses as the manager, whose count bounds the loop.
YellowMarkerManager::Need YellowMarkerManager::NeedOf(const SettlementManagerState& village, int wins) const {
    if (wins < winsForMarkers)
        return {};
    if (village.currentPopulation < manager->maxPopulation)
        for (size_t i = 0; i < manager->houses.size(); ++i)
            if (village.houses[i]->productionStartTime == 0)
                return {.house = i};
    // Five loaves are still no reason for a marker; the sixth is.
    if (village.mill->currentBread > mostBreadWithoutMarker)
        return {.workshop = HeroPlace::Mill};
    const size_t woodcutters = village.cutblock->recruitedWorkers.size();
    const size_t farmers = village.field->recruitedWorkers.size();
    // With 2 woodcutters and 3 farmers the logging camp is marked, with 3 and 2 the field, and
    // with equal numbers neither.
    if (woodcutters < farmers)
        return {.workshop = HeroPlace::Cutblock};
    if (farmers < woodcutters)
        return {.workshop = HeroPlace::Field};
    return {};
}
