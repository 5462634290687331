#include "settlement/buildings/YellowMarkerManager.h"

#include "engine/scene/Node.h"
#include "platform/time/Clock.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/houses/HouseRenderer.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/state/SettlementManager.h"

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
    updateTimer = 0;
    if (manager->IsInitialized)
        Look();
}

void YellowMarkerManager::Look() {
    const bool leads = manager->player->FightComplete() >= winsForMarkers;
    if (!leads || manager->IsFull())
        for (const auto& house : manager->houses)
            house->Render().HideAttentionMarker();
    const bool atHouse = leads && !manager->IsFull() && MarkIdleHouse();
    const auto neediest = leads && !atHouse ? NeediestWorkshop() : nullptr;
    isMarkerShow = atHouse || neediest;

    // A marker that stays is not switched, or it would pop up anew every second.
    for (const Ref<Workshop>& workshop :
         {Ref<Workshop>(manager->mill), Ref<Workshop>(manager->cutblock), Ref<Workshop>(manager->fieldGrain)})
        if (workshop == neediest)
            workshop->ShowAttentionMarker();
        else
            workshop->HideAttentionMarker();
}

bool YellowMarkerManager::MarkIdleHouse() const {
    for (const auto& house : manager->houses)
        if (!house->IsProduction()) {
            house->Render().ShowAttentionMarker();
            return true;
        }
    return false;
}

Ref<Workshop> YellowMarkerManager::NeediestWorkshop() const {
    if (manager->mill->Goods() > mostBreadWithoutMarker)
        return manager->mill;
    const size_t woodcutters = manager->cutblock->SavedWorkers().size();
    const size_t farmers = manager->fieldGrain->SavedWorkers().size();
    if (woodcutters < farmers)
        return manager->cutblock;
    if (farmers < woodcutters)
        return manager->fieldGrain;
    return {};
}
