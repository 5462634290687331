/*
 * Turns drags on one card into orders. DragHandler's events lead to BeginDrag, Drag and Drop, or
 * to LetGo where the drag is called off. While the card is held, a routine and the drag events
 * both update the marker through FollowPointer. Readiness follows from the share, a free lane and
 * not being withheld, and ShowWhetherReady must run after a change to these. The subclass chooses
 * the place in FreePlaceFor and draws the marker in PlaceMarker.
 */
#include "battle/sides/cards/SlotUnitRender.h"

#include "battle/sides/cards/DragHandler.h"
#include "battle/sides/cards/DropPlaces.h"
#include "battle/sides/cards/ShownDrag.h"
#include "engine/input/EventTrigger.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "foundation/effects/VibrationTessaron.h"
#include "foundation/sound/SoundPlayer.h"

SlotUnitRender::SlotUnitRender(Ref<Node> given, Kind look, float price, float zPosSpawn)
    : zPosSpawn(zPosSpawn), card(std::move(given)), binding(card->Get<SlotUnitsSettings>()),
      dragObj(binding->button->GetNode().GetInChildren<DragHandler>(Among::All)) {
    SetKind(std::move(look));
    binding->price->AddValue(Strings::ToText(price));

    // Who only taps a card has not yet found out what it is for.
    binding->button->onClick.Add(*this, [this] {
        VibrationTessaron::Click();
        RunTutorial();
    });
    // The cover takes the drag of a card that is not ready, and answers it like a tap.
    binding->noMany->Get<EventTrigger>()->Add(
        EventTrigger::Kind::BeginDrag, *this,
        [refusing = binding->noMany->Get<Button>()](const PointerEvent&) { refusing->Click(); });
    dragObj->onBeginDrag.Add(*this, [this] { BeginDrag(); });
    dragObj->OnPosDrag.Add(*this, [this](Vec3) { Drag(); });
    // The position is ignored: it is that of the returned node, so Drop asks for the pointer
    // itself.
    dragObj->OnPosDrop.Add(*this, [this](Vec3) { Drop(); });
    dragObj->onCalledOff.Add(*this, [this] { LetGo(); });
    PutBack();
}

void SlotUnitRender::SetKind(Kind next) {
    kind = std::move(next);
    binding->resourcesProgress->sprite = kind.icon;
    for (const auto& picture : {binding->icon, binding->icon2, binding->icon3})
        if (picture)
            picture->sprite = kind.icon;
    binding->shipMarker = kind.prefab;
    // The next ShowShipMarker makes one from the new prefab.
    marker.reset();
}

void SlotUnitRender::SetResource(float next) {
    // Taken before the share changes, so the sound marks the crossing: 0.9 to 1 plays it, 1 to 1.2
    // does not.
    const bool wasReady = IsReady();
    share = next;
    if (IsReady() && !wasReady && card->ActiveInHierarchy())
        SoundPlayer::PlaySound("card_ready");
    ShowWhetherReady();
}

void SlotUnitRender::SetLaneIsFree(bool isFree) {
    if (std::exchange(laneIsFree, isFree) != isFree)
        ShowWhetherReady();
}

void SlotUnitRender::SetWithheld(bool now) {
    if (std::exchange(withheld, now) != now)
        ShowWhetherReady();
}

void SlotUnitRender::ShowWhetherReady() {
    // With share 1.5 and no free lane the card shows 0 progress but still counts as affordable.
    binding->resourcesProgress->progress = CanBeSent() ? share : 0;
    binding->resourcesProgress->affordable = share >= 1;
    binding->noMany->SetActive(!IsReady());
    // The dragged node is on or below the button, so the button stays as it is until the drag
    // ends; PutBack then catches up.
    if (!dragObj->IsDrag())
        binding->button->GetNode().SetActive(IsReady());
}

void SlotUnitRender::Hide() {
    PutBack();
    card->SetActive(false);
}

void SlotUnitRender::RunTutorial() {
    if (dragObj->IsDrag())
        return;
    const auto camera = Camera::Main();
    // The card's own x, at the screen height where the spawn depth appears: the point straight
    // ahead of the card.
    const Vec2 straightOn{card->Position().x, camera->WorldToScreenPoint({0, 0, zPosSpawn}).y};
    if (const auto place = FreePlaceFor(DropPlaces::GroundAt(straightOn)))
        card->GetInChildren<ShownDrag>(Among::All)->LetGoAt(camera->WorldToScreenPoint(*place));
    binding->tutorialBuildingShip->SetTrigger("Run");
}

void SlotUnitRender::Deactivate() {
    playable = false;
    PutBack();
}

void SlotUnitRender::BeginDrag() {
    VibrationTessaron::Click();
    if (!playable)
        return;
    SoundPlayer::PlaySound("paperFlip");
    binding->tutorialBuildingShip->Reset();
    // IsDrag is already set when this event comes, so the routine does not end at its first check.
    watch = StartTask(WatchField());
    onBeginDrag.Raise(kind);
}

// Under a finger that rests the field goes on changing.
Routine SlotUnitRender::WatchField() {
    while (IsHeld()) {
        FollowPointer();
        co_await NextFrame();
    }
}

void SlotUnitRender::Drag() {
    if (!playable)
        return;
    onDrag.Raise(kind);
    FollowPointer();
}

void SlotUnitRender::FollowPointer() {
    const bool overField = DropPlaces::IsBattlefield();
    binding->resourcesProgress->taken = true;
    binding->selectAndDrag->GetNode().SetActive(!overField);
    if (overField)
        ShowShipMarker(DropPlaces::GetPos());
    else
        HideShipMarker();
}

void SlotUnitRender::LetGo() {
    PutBack();
    onDrop.Raise(kind);
}

void SlotUnitRender::Drop() {
    // Comes before the checks, so listeners hear of the end even when nothing is built.
    LetGo();
    if (!playable || !card->ActiveSelf() || !DropPlaces::IsBattlefield())
        return;
    if (const auto place = FreePlaceFor(DropPlaces::GetPos())) {
        onBuild.Raise({*place, kind.tag});
        VibrationTessaron::CreateShip();
    } else {
        // Reached over the field with no free place; a drop off the field is put back silently.
        SoundPlayer::PlaySound("refused");
    }
}

bool SlotUnitRender::IsHeld() const {
    return playable && dragObj->IsDrag();
}

void SlotUnitRender::PutBack() {
    // Hide and Deactivate may come during a drag, and after Hide a running routine would show the
    // marker again.
    watch.reset();
    HideShipMarker();
    binding->selectAndDrag->GetNode().SetActive(false);
    binding->resourcesProgress->taken = false;
    ShowWhetherReady();
}

void SlotUnitRender::ShowShipMarker(Vec3 pos) {
    if (!marker && binding->shipMarker)
        marker = Instantiate(binding->shipMarker);
    if (!marker)
        return;
    PlaceMarker(*marker, pos);
    marker->SetActive(true);
}

void SlotUnitRender::HideShipMarker() {
    if (marker)
        marker->SetActive(false);
}
