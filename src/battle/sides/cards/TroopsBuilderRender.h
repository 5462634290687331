#pragma once

#include "battle/sides/cards/SlotTroopRender.h"
#include "engine/time/RoutineTask.h"
#include "engine/time/Timer.h"

/// The player's bar of cards, and the marks on those of his spawn places that are free.
class TroopsBuilderRender : public Tracked {
public:
    /// The orders of all its cards.
    Event<const TroopSpawnPlace&> onBuild;

    /// `bar` carries the `TroopsBuilderRenderSettings`, and lays the cards out.
    TroopsBuilderRender(const Ref<Node>& bar, Bounds spawnArea);

    const std::vector<Owned<SlotTroopRender>>& Slots() const { return troopSlots; }
    const std::vector<Ref<Node>>& SpawnPlaceRender() const { return settings->spawnPlacesRender; }
    bool ShowsPower() const { return settings->showPower; }

    /// The card is hidden until the next `Show`. A kind without a look is logged, and borrows the first.
    Ref<SlotTroopRender> AddSlot(const std::string& kind, int cost);
    void RemoveSlot(std::string_view kind);
    void SetResource(float amount, const std::vector<PriceUnits>& prices);
    void SetPlayable(bool playable);
    void Show();
    void Hide();
    void RunTutorialBuildingShip();
    void Destroy();

private:
    TroopCardKind LookOf(const std::string& kind);
    void StartHints();
    void CollectMarks();
    void HideMarks();
    void RefreshMarks();
    Routine WatchPlaces();

    Ref<TroopsBuilderRenderSettings> settings;
    Bounds spawnArea;
    ViewBattlefield View;
    std::vector<Owned<SlotTroopRender>> troopSlots;
    std::set<std::string> kindsWithoutLook;
    Task updateSpawnPlaceRender;
    Timer hints;
};
