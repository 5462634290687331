#pragma once

#include "battle/sides/cards/SlotUnitRender.h"
#include "engine/scene/Templates.h"
#include "engine/time/RoutineTask.h"

/// The player's bar of cards.
class UnitsBuilderRender : public Tracked {
public:
    /// The orders of all its cards.
    Event<const TroopSpawnPlace&> onBuild;

    const OwnedList<SlotUnitRender>& Slots() const { return slots; }

    /// The card is hidden until the next `Show`. A kind without a look is logged, and borrows the first.
    Ref<SlotUnitRender> AddSlot(const std::string& kind, int cost);
    void RemoveSlot(std::string_view kind);
    void SetResource(float amount, const std::vector<PriceUnits>& prices);
    void SetPlayable(bool playable);
    /// Each card answers "Not yet!", as when people are short, until its kind is offered.
    void WithholdCards();
    void OfferCard(std::string_view kind);

    virtual void Show();
    virtual void Hide();
    void RunTutorialBuildingShip();
    /// A lesson teaches the drag instead of the bar.
    void LeaveDragToLesson() { hintsForNewcomer.reset(); }
    /// Something else teaches the player: who hoards people is only urged when he has had his time anew.
    void RestHints() { secondsHoarding = 0; }

protected:
    /// `bar` carries the `TroopsBuilderRenderSettings`, and lays the cards out. They look like those records,
    /// unless it names looks of its own.
    template <class Record>
    UnitsBuilderRender(const Ref<Node>& bar, Bounds spawnArea, const std::vector<Record>& kinds)
        : settings(bar->Get<TroopsBuilderRenderSettings>()), looks(settings->icons), spawnArea(spawnArea) {
        if (looks.empty())
            for (const auto& kind : kinds)
                looks.push_back({kind.id, kind.portrait, The<Templates>().Get(kind.marker)});
    }

    virtual Owned<SlotUnitRender> MakeSlot(Ref<Node> card, TroopCardKind look, float price,
                                           float zPosSpawn) const = 0;

    const Ref<TroopsBuilderRenderSettings> settings;

private:
    TroopCardKind LookOf(const std::string& kind);
    Routine TeachNewcomer();
    Routine UrgeHoarder();
    Ref<SlotUnitRender> FindCard(bool (SlotUnitRender::*test)() const) const;

    std::vector<TroopCardKind> looks;
    Bounds spawnArea;
    OwnedList<SlotUnitRender> slots;
    std::set<std::string> kindsWithoutLook;
    bool shown = false;
    float secondsHoarding = 0;
    Task hintsForNewcomer, hintsForHoarder;
};
