/*
 * Lays each kind's own numbers over the common ones, and keeps templates and records in vectors
 * indexed by the place of the kind. `Standard` hands out the shared set. Copies of it share the
 * records by pointer, and `SetData` swaps that pointer, so a change in one copy leaves the others
 * alone.
 */
#include "battle/troops/SourceTroopsData.h"

#include "engine/data/DataTable.h"

namespace {

/// What all kinds share.
struct CommonTroops {
    PeopleHoowerData hoowerData;
    TroopData commonData;
    FIELDS(hoowerData, commonData)
};

const DataTable<CommonTroops> common("tables/troops.json");
const DataKind kinds("kinds/troops/", [](const std::string&) { SourceTroopsData::Standard(); });

TroopData NumbersOf(const TroopRecord& kind) {
    // The kind is read into a copy, so the common numbers stay as they were for the next kind.
    TroopData numbers = common->commonData;
    FieldReader reader{Dialect::Data, kind.file};
    ReadField("numbers", &numbers, fieldTypeOf<TroopData>, kind.numbers, reader);
    RefuseFaults(reader);
    return numbers;
}

} // namespace

struct StandardTroops {
    SourceTroopsData data;

    StandardTroops() {
        data.hoowerData = common->hoowerData;
        for (const auto& kind : TroopKind::All()) {
            data.prefabs[SourceTroopsData::Place(kind.id)] = The<Templates>().Get(kind.squad);
            data.SetData(kind.id, NumbersOf(kind));
        }
    }
};

// `prefabs` is declared before `records`, so its size is ready here. At first all places share one
// default record.
SourceTroopsData::SourceTroopsData()
    : prefabs(TroopKind::All().size()), records(prefabs.size(), std::make_shared<TroopData>()) {}

const SourceTroopsData& SourceTroopsData::Standard() {
    return The<StandardTroops>().data;
}

void SourceTroopsData::Fields(FieldVisitor& v) {
    // A visitor keeps the keys that it is shown, so they have to last.
    static std::set<std::string> keys;
    // Nodes of a set do not move, so earlier keys hold while new ones go in, and a later visit
    // finds the same strings again.
    const auto show = [&](const std::string& key, auto& member) { v(*keys.insert(key).first, member); };
    v("hoowerData", hoowerData);
    for (const auto& kind : TroopKind::All())
        show(kind.id + "Prefab", prefabs[Place(kind.id)]);
    for (const auto& kind : TroopKind::All())
        show(kind.id + "Data", records[Place(kind.id)]);
}

void SourceTroopsData::SetData(std::string_view kind, TroopData data) {
    records[Place(kind)] = std::make_shared<TroopData>(std::move(data));
}

const CapturerColonyData* SourceTroopsData::GetCaptureData(std::string_view idTroop) const {
    // `GetData` would fall back to the first kind, hence the check. The pointer lasts only while
    // somebody holds this record, which `SetData` replaces.
    return TroopKind::Find(idTroop) ? &GetData(idTroop)->capturerData : nullptr;
}
