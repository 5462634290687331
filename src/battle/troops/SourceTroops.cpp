#include "battle/troops/SourceTroops.h"

#include "battle/sides/people/PeopleHoower.h"
#include "battle/sides/people/views/SubPeopleResourceRender.h"
#include "battle/troops/SourceShipsRenderSettings.h"
#include "battle/troops/components/CrewComponent.h"
#include "engine/core/Strings.h"
#include "engine/physics/Colliders.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "platform/Console.h"

SourceTroops::SourceTroops(const Ref<Node>& model, SourceTroopsData given, bool collectStats)
    : data(std::move(given)), zone(model), collectStats(collectStats) {
    if (!zone) {
        Console::Error("Null spawn object for troop");
        return;
    }
    hoowerPeople = Make<PeopleHoower>(data.hoowerData, zone);
    hoowerPeople->Activate();
}

SourceTroops::~SourceTroops() = default;

Bounds SourceTroops::Area() const {
    const auto box = zone ? zone->Get<BoxCollider>() : nullptr;
    return box ? box->WorldBounds() : Bounds();
}

Ref<Troop> SourceTroops::Spawn(Vec3 pos, std::string_view kindShip, Side side) {
    const auto kind = Strings::ToLower(kindShip);
    const int index = TroopKind::IndexOf(kind);
    if (!zone || !hoowerPeople || index < 0 || !data.GetPrefab(kind))
        return {};

    const Vec3 place{pos.x, zone->Position().y, pos.z};
    const Ref<Troop> troop = troops[static_cast<size_t>(index)].emplace_back(Create(side, place, kind));
    hoowerPeople->Side = side;
    hoowerPeople->SetupMagnit(troop->Transform());
    if (const auto crew = troop->GetEntity().FindComp<CrewComponent>())
        crew->state.currentAmount = crew->state.maxAmount;
    troop->Activate();
    return troop;
}

Owned<Troop> SourceTroops::Create(Side side, Vec3 startPos, std::string_view kind) const {
    if (TroopKind::IndexOf(kind) < 0)
        kind = TroopKind::TROOP1;
    const auto model = Instantiate(data.GetPrefab(kind), startPos, zone ? zone->Rotation() : Math::noTurn);
    auto troop = Make<Troop>(std::string(kind), model, data.GetData(kind), side, collectStats);
    troop->Mobilize(side);
    return troop;
}

std::vector<Ref<ITroop>> SourceTroops::GetTroops() const {
    std::vector<Ref<ITroop>> living;
    for (const auto& ofKind : troops)
        for (const auto& troop : ofKind)
            if (!troop->IsDie() && troop->Transform())
                living.emplace_back(troop);
    return living;
}

float SourceTroops::CalculatePower(std::string_view kind, std::string_view attackMaterial) const {
    const TroopData& fresh = *GetData(kind);
    return fresh.Power(kind, fresh.healthData.startAmount, attackMaterial);
}

void SourceTroops::SpawnResource(Vec3 worldPoint) {
    SpawnResourceScreen(Camera::Main()->WorldToScreenPoint(worldPoint));
}

void SourceTroops::SpawnResourceScreen(Vec2 screenPoint) {
    const auto look = zone ? zone->Get<SourceShipsRenderSettings>() : nullptr;
    if (!look || !look->peopleResourceSettings)
        return;
    const PeopleResourceSettings& burst = *look->peopleResourceSettings;
    const Vec2 middle = CanvasUtility::Get("Canvas")->ScreenToPage(screenPoint);
    subPeoples.clear();
    for (int i = 0; i < burst.count; ++i) {
        subPeoples.push_back(Make<SubPeopleResourceRender>(burst.subPeoplePrefab, burst.side, 0,
                                                           data.hoowerData.kindSubPeople));
        subPeoples.back()->SetupScreen(middle, burst.radiusMinEmitSubPeople);
    }
}

void SourceTroops::Destroy() {
    hoowerPeople.reset();
    subPeoples.clear();
    for (auto& ofKind : troops)
        for (const auto& troop : std::exchange(ofKind, {}))
            troop->Destroy();
}

void SourceTroops::Dispose() {
    Destroy();
    zone = {};
}
