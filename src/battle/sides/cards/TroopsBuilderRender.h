#pragma once

#include "battle/sides/cards/UnitsBuilderRender.h"
#include "engine/time/RoutineTask.h"
#include "player/TroopKind.h"

/// The bar of the troop battle, with the marks on those of the player's spawn places that are free. While a
/// card is held or no place is free, those that an enemy shuts are marked too, and the one under the card if
/// anybody takes it.
class TroopsBuilderRender final : public UnitsBuilderRender {
public:
    TroopsBuilderRender(const Ref<Node>& bar, Bounds spawnArea)
        : UnitsBuilderRender(bar, spawnArea, TroopKind::All()) {}

    const std::vector<Ref<Node>>& SpawnPlaceRender() const { return settings->spawnPlacesRender; }
    bool ShowsPower() const { return settings->showPower; }

    void Show() override;
    void Hide() override;

private:
    Owned<SlotUnitRender> MakeSlot(Ref<Node> card, TroopCardKind look, float price,
                                   float zPosSpawn) const override;
    void CollectMarks();
    void RefreshMarks(bool cardIsHeld);
    Routine WatchPlaces();

    ViewBattlefield View;
    bool laneIsFree = true;
    Task updateSpawnPlaceRender;
};
