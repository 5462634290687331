#include "battle/sides/cards/SlotTroopRender.h"

#include "battle/sides/cards/DragHandler.h"
#include "battle/sides/cards/DropPlaces.h"
#include "battle/sides/cards/TroopsBuider.h"
#include "engine/scene/Templates.h"
#include "foundation/effects/VibrationTessaron.h"
#include "foundation/sound/SoundPlayer.h"

SlotTroopRender::SlotTroopRender(Ref<Node> given, Kind troop, float price, float zPosSpawn)
    : card(std::move(given)), binding(card->Get<SlotUnitsSettings>()),
      dragObj(binding->button->GetNode().GetInChildren<DragHandler>(Among::All)), zPosSpawn(zPosSpawn) {
    SetTroop(std::move(troop));
    binding->price->AddValue(Strings::ToText(price));

    // Who only taps a card has not yet found out what it is for.
    binding->button->onClick.Add(*this, [this] {
        VibrationTessaron::Click();
        RunTutorial();
    });
    dragObj->onBeginDrag.Add(*this, [this] { BeginDrag(); });
    dragObj->OnPosDrag.Add(*this, [this](Vec3) { Drag(); });
    dragObj->OnPosDrop.Add(*this, [this](Vec3) { Drop(); });
    PutBack();
}

void SlotTroopRender::SetTroop(Kind next) {
    kind = std::move(next);
    binding->resourcesProgress->sprite = kind.icon;
    for (const auto& picture : {binding->icon, binding->icon2, binding->icon3})
        if (picture)
            picture->sprite = kind.icon;
    binding->shipMarker = kind.prefab;
    marker.reset();
}

void SlotTroopRender::SetResource(float share) {
    binding->resourcesProgress->progress = share;
    const bool wasAffordable = std::exchange(stateActive, share >= 1);
    if (stateActive && !wasAffordable && card->ActiveInHierarchy())
        SoundPlayer::PlaySound("card_ready");
    ShowWhetherAffordable();
}

void SlotTroopRender::ShowWhetherAffordable() {
    binding->noMany->SetActive(!stateActive);
    if (!dragObj->IsDrag())
        binding->button->GetNode().SetActive(stateActive);
}

void SlotTroopRender::Hide() {
    PutBack();
    card->SetActive(false);
}

void SlotTroopRender::RunTutorial() {
    binding->tutorialBuildingShip->SetTrigger("Run");
}

void SlotTroopRender::Deactivate() {
    playable = false;
    PutBack();
}

void SlotTroopRender::BeginDrag() {
    VibrationTessaron::Click();
    if (!playable)
        return;
    SoundPlayer::PlaySound("paperFlip");
    binding->tutorialBuildingShip->Reset();
    onBeginDrag.Raise(kind);
}

void SlotTroopRender::Drag() {
    if (!playable)
        return;
    onDrag.Raise(kind);
    const bool overField = DropPlaces::IsBattlefield();
    binding->resourcesProgress->taken = true;
    binding->selectAndDrag->GetNode().SetActive(!overField);
    if (overField)
        ShowShipMarker(DropPlaces::GetPos());
    else
        HideTroopMarker();
}

void SlotTroopRender::Drop() {
    PutBack();
    onDrop.Raise(kind);
    if (!playable || !card->ActiveSelf() || !DropPlaces::IsBattlefield())
        return;
    if (const auto place = FreePlaceFor(DropPlaces::GetPos())) {
        onBuild.Raise({*place, kind.tag});
        VibrationTessaron::CreateShip();
    } else {
        SoundPlayer::PlaySound("refused");
    }
}

void SlotTroopRender::PutBack() {
    HideTroopMarker();
    binding->selectAndDrag->GetNode().SetActive(false);
    binding->resourcesProgress->taken = false;
    ShowWhetherAffordable();
}

std::optional<Vec3> SlotTroopRender::FreePlaceFor(Vec3 ground) const {
    ground.z = DropPlaces::DepthNear(ground.x, View.PlacesSpawnZone1).value_or(ground.z);
    return DropPlaces::FindFreePositionForRespawnFromPlaces(ground, View.PlacesSpawnZone1,
                                                            TroopsBuider::WalkAreaTroop(kind.tag));
}

void SlotTroopRender::ShowShipMarker(Vec3 pos) {
    if (!marker && binding->shipMarker)
        marker = Instantiate(binding->shipMarker);
    if (!marker)
        return;
    zPosSpawn = DropPlaces::DepthNear(pos.x, View.PlacesSpawnZone1).value_or(zPosSpawn);
    marker->SetPosition({pos.x, pos.y, zPosSpawn});
    marker->SetActive(true);

    if (const auto lane = marker->Find("Lane")) {
        const auto place = FreePlaceFor(pos);
        lane->SetActive(place.has_value());
        if (place)
            lane->SetPosition({place->x, pos.y, place->z});
    }
}

void SlotTroopRender::HideTroopMarker() {
    if (marker)
        marker->SetActive(false);
}

void SlotTroopRender::Destroy() {
    marker.reset();
    card.reset();
}
