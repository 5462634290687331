#pragma once

#include "battle/sides/ViewBattlefield.h"
#include "battle/sides/cards/SlotUnitsSettings.h"
#include "battle/sides/cards/UnitOrders.h"
#include "engine/scene/OwnNode.h"
#include "engine/time/RoutineTask.h"

class DragHandler;

/// One card of the bar. It fills up with the people, and once it is paid for the player can drag it onto the
/// field. Where its unit then appears is the rule of the troop's card or the ship's.
class SlotUnitRender : public Tracked {
public:
    using Kind = TroopCardKind;

    Event<const TroopSpawnPlace&> onBuild;
    Event<const Kind&> onBeginDrag, onDrag, onDrop;

    /// Takes over the card. `zPosSpawn` is the depth of its marker.
    SlotUnitRender(Ref<Node> card, Kind kind, float price, float zPosSpawn);

    const Kind& KindData() const { return kind; }
    const Ref<Node>& Transform() const { return card; }
    /// Whether it is paid for, a lane is free, and nobody withholds it.
    bool IsReady() const { return share >= 1 && CanBeSent(); }
    bool CanBePaidTwice() const { return share >= 2; }
    /// From the start of a drag that may drop something to its end.
    bool IsHeld() const;

    void SetKind(Kind next);
    /// How much of the price is there; 1 and more pays for it.
    void SetResource(float share);
    /// While no lane is free, the card stays dark, whoever could pay for it.
    void SetLaneIsFree(bool isFree);
    /// The same while it is withheld.
    void SetWithheld(bool withheld);
    void Show() { card->SetActive(true); }
    /// A drag that is under way drops nothing.
    void Hide();
    /// Shows how to drag it to the free place that is nearest to it.
    void RunTutorial();

    /// A new card is active. Without that a drag moves and drops nothing, and one under way is given up.
    void Activate() { playable = true; }
    void Deactivate();

    void ShowShipMarker(Vec3 pos);
    void HideShipMarker();

protected:
    /// Where the unit appears when the card is dropped on that point; without a place the drop is refused.
    virtual std::optional<Vec3> FreePlaceFor(Vec3 ground) const = 0;
    virtual void PlaceMarker(Node& marker, Vec3 ground) = 0;

    ViewBattlefield View;
    float zPosSpawn;

private:
    bool CanBeSent() const { return laneIsFree && !withheld; }
    void BeginDrag();
    void Drag();
    void FollowPointer();
    Routine WatchField();
    void LetGo();
    void Drop();
    void PutBack();
    void ShowWhetherReady();

    OwnNode card, marker;
    Ref<SlotUnitsSettings> binding;
    Ref<DragHandler> dragObj;
    Kind kind;
    float share = 1;
    bool laneIsFree = true;
    bool withheld = false;
    bool playable = true;
    Task watch;
};
