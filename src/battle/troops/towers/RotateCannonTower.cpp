/*
 * Joins the guns of a tower to a crew that turns its head. The guns are made first and work
 * without a head. Without one, `render` and `crew` stay null and the tower is not registered,
 * which is why the other methods test for them.
 */
#include "battle/troops/towers/RotateCannonTower.h"

#include "battle/troops/sight/ViewConeArea.h"
#include "foundation/info/GameInfo.h"
#include "foundation/registry/ObjectCollect.h"
#include "platform/Console.h"

RotateCannonTower::RotateCannonTower(int idSource, const Ref<Node>& model, const TowerData& data)
    : data(data), id(GameInfo::GetUniqueID()), cannons(ShipCannon::AllOn(idSource, *model, data)) {
    auto head = model->FindBelow(data.nameTowerObject);
    // The model itself may be the head, so it is tried after the nodes below it.
    if (!head && model->name == data.nameTowerObject)
        head = model;
    if (!head) {
        Console::Error("Dont found gameobject {}", data.nameTowerObject);
        return;
    }
    render = Make<LinkorTowerRender>(head);
    crew = Make<CrewRotateTower>(data.crewTowerData, Make<ViewConeArea>(data.viewTowerData, head));
    ObjectCollect::Registry(*this);
}

Bounds RotateCannonTower::WalkSize() const {
    const Vec3 size{data.steerData.sizeXBody, 1, data.steerData.sizeZBody};
    // Bounds take half the size: a body 4 wide reaches 2 to either side of the centre.
    return {Transform() ? Transform()->Position() : Math::zero, size / 2.f};
}

void RotateCannonTower::Activate(Side side, float startAngle) {
    for (const auto& cannon : cannons)
        cannon->Activate(OpponentsOf(side), side);
    if (!crew)
        return;
    crew->Activate(TowerTargetsOf(side), data.enemy.parts);
    // Has to follow the crew's `Activate`, which turns the head to its parent's forward and would
    // undo the start angle.
    Transform()->RotateLocal(data.crewTowerData.direction, startAngle);
}

void RotateCannonTower::Deactivate() {
    for (const auto& cannon : cannons)
        cannon->Deactivate();
    if (crew)
        crew->Deactivate();
}

void RotateCannonTower::AddPerk(const PerkData& perkData) {
    for (const auto& cannon : cannons)
        cannon->AddPerk(perkData);
}
