/*
 * Puts targets and troops on a field for tests. A Dummy records the hits raised on its node, while
 * troops come from factories made with the field's `data`, so a Tune has to come before the Send
 * it is meant for.
 */
#include "testing/TroopField.h"

#include "engine/physics/Colliders.h"
#include "foundation/impact/PartObject.h"
#include "foundation/impact/ReceiveImpact.h"
#include "foundation/info/GameInfo.h"
#include "foundation/registry/ObjectCollect.h"

Dummy::Dummy(Side side, Vec3 place, const std::string& tag)
    : side(side), node(Node::Create("Dummy")), id(GameInfo::GetUniqueID()) {
    node->SetPosition(place);
    const auto box = node->Add<BoxCollider>();
    box->size = {1, 2, 0.4f};
    // The box is 2 high, so a centre 1 above the node makes it reach from 0 to 2 over the place.
    box->center = Math::up;
    box->Reshaped();
    node->Add<PartObject>()->tag = tag;
    node->Add<ReceiveImpact>()->onImpact.Add(*this, [this](const ImpactData& hit) { hits.push_back(hit); });
    parts = ClaimParts(*node, *this);
    // Comes last, so that whoever finds the dummy in the registry finds its collider and parts in
    // place.
    ObjectCollect::Registry(*this);
}

TroopField::TroopField() {
    Build(R"({ "position": [0, 18, -23], "rotation": [40, 0, 0], "Camera": {} })");
    Build(R"({ "name": "Canvas", "Canvas": {} })");
}

void TroopField::Tune(std::string_view kind, const std::function<void(TroopData&)>& change) {
    TroopData record = *data.GetData(kind);
    change(record);
    data.SetData(kind, std::move(record));
}

Ref<Troop> TroopField::Send(std::string_view kind, Side side, float z, float x) {
    const auto zone = Node::Create("Zone");
    zone->SetPosition(Math::up * 0.2f);
    zone->SetRotation(Math::LookRotation(MarchDirection(side)));
    return factories.emplace_back(Make<SourceTroops>(zone, data))->Spawn({x, 0, z}, kind, side);
}

Ref<Troop> TroopField::Post(std::string_view kind, Side side, float z, float x) {
    // The whole table is kept and put back after Send, so that troops sent later still march.
    const auto before = data;
    Tune(kind, [](TroopData& record) { record.engineData.speedMove = 0; });
    const auto troop = Send(kind, side, z, x);
    data = before;
    // This time passes for the entire field: three posts in a row advance it by 3.15 s.
    Seconds(1.05);
    return troop;
}

void TroopField::Hit(const Ref<Troop>& troop, ImpactData hit) {
    troop->Transform()->Get<ReceiveImpact>()->onImpact.Raise(hit);
}
