#pragma once

#include "battle/sides/ViewBattlefield.h"
#include "battle/sides/cards/SlotUnitsSettings.h"
#include "battle/sides/cards/TroopBuiderData.h"
#include "engine/scene/OwnNode.h"

class DragHandler;

/// One card of the bar. It fills up with the people, and once it is paid for the player can drag it onto the
/// field, where its troop takes the nearest free place.
class SlotTroopRender : public Tracked {
public:
    using Kind = TroopCardKind;

    Event<const TroopSpawnPlace&> onBuild;
    Event<const Kind&> onBeginDrag, onDrag, onDrop;

    /// Takes over the card. `zPosSpawn` is the depth of its marker where the field has no places.
    SlotTroopRender(Ref<Node> card, Kind kind, float price, float zPosSpawn);

    const Kind& KindData() const { return kind; }
    const Ref<Node>& Transform() const { return card; }
    bool IsAffordable() const { return stateActive; }

    void SetTroop(Kind next);
    /// How much of the price is there, 0…1.
    void SetResource(float share);
    void Show() { card->SetActive(true); }
    /// A drag that is under way drops nothing.
    void Hide();
    void RunTutorial();

    /// A new card is active. Without that a drag moves and drops nothing, and one under way is given up.
    void Activate() { playable = true; }
    void Deactivate();
    void ShowShipMarker(Vec3 pos);
    void HideTroopMarker();
    void Destroy();

private:
    void BeginDrag();
    void Drag();
    void Drop();
    void PutBack();
    void ShowWhetherAffordable();
    std::optional<Vec3> FreePlaceFor(Vec3 ground) const;

    OwnNode card, marker;
    Ref<SlotUnitsSettings> binding;
    Ref<DragHandler> dragObj;
    Kind kind;
    ViewBattlefield View;
    float zPosSpawn;
    bool stateActive = true;
    bool playable = true;
};
