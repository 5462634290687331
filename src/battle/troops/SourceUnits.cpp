/*
 * Holds the spawn zone for the factories built on it, and throws the tokens of people. One
 * `PeopleHoower` is made with the zone and then turned to each newest unit. Without a zone there
 * is none, so `CanSpawn` has to be asked before `DrawPeopleTo`.
 */
#include "battle/troops/SourceUnits.h"

#include "battle/tokens/PeopleHoower.h"
#include "battle/tokens/SubPeopleResourceRender.h"
#include "battle/troops/SourceShipsRenderSettings.h"
#include "engine/physics/Colliders.h"
#include "engine/render/Camera.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "platform/Console.h"

SourceUnits::SourceUnits(Ref<Node> givenZone, PeopleHoowerData givenData, std::string_view unitWord)
    : zone(std::move(givenZone)), hoowerData(std::move(givenData)) {
    if (!zone) {
        Console::Error("Null spawn object for {}", unitWord);
        return;
    }
    hoowerPeople = Make<PeopleHoower>(hoowerData, zone);
    hoowerPeople->Activate();
}

// Defined here because the header only declares the token classes, and deleting them needs their
// full types.
SourceUnits::~SourceUnits() = default;

Bounds SourceUnits::Area() const {
    const auto box = zone ? zone->Get<BoxCollider>() : nullptr;
    return box ? box->WorldBounds() : Bounds();
}

void SourceUnits::DrawPeopleTo(const Ref<Node>& unit, Side side) const {
    hoowerPeople->Side = side;
    hoowerPeople->SetupMagnit(unit);
}

void SourceUnits::SpawnResource(Vec3 worldPoint) {
    SpawnResourceScreen(Camera::Main()->WorldToScreenPoint(worldPoint));
}

void SourceUnits::SpawnResourceScreen(Vec2 screenPoint) {
    const auto look = zone ? zone->Get<SourceShipsRenderSettings>() : nullptr;
    // A zone without these settings shows no burst. The tokens of the last one then stay, as they
    // are cleared only further down.
    if (!look || !look->peopleResourceSettings)
        return;
    const PeopleResourceSettings& burst = *look->peopleResourceSettings;
    const Vec2 middle = CanvasUtility::Get("Canvas")->ScreenToPage(screenPoint);
    // The list owns its tokens, so clearing it ends the last burst even in flight.
    subPeoples.clear();
    for (int i = 0; i < burst.count; ++i) {
        subPeoples.push_back(
            Make<SubPeopleResourceRender>(burst.subPeoplePrefab, burst.side, 0, hoowerData.kindSubPeople));
        subPeoples.back()->SetupScreen(middle, burst.radiusMinEmitSubPeople);
    }
}
