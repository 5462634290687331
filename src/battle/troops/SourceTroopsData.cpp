#include "battle/troops/SourceTroopsData.h"

#include "engine/data/DataTable.h"

namespace {

const DataTable<SourceTroopsData> standard("tables/troops.json");

} // namespace

const SourceTroopsData& SourceTroopsData::Standard() {
    return *standard;
}

void SourceTroopsData::Fields(FieldVisitor& v) {
    v("hoowerData", hoowerData);
    for (const std::string kind : TroopKind::all)
        v(kind + "Prefab", kinds[Place(kind)].prefab);

    SharedTroopData common;
    if (v.reading)
        v("commonData", common);
    for (const std::string kind : TroopKind::all) {
        auto& data = kinds[Place(kind)].data;
        if (common)
            data = common;
        v(kind + "Data", data);
    }
}

void SourceTroopsData::SetData(std::string_view kind, TroopData data) {
    kinds[Place(kind)].data = std::make_shared<TroopData>(std::move(data));
}

const CapturerColonyData* SourceTroopsData::GetCaptureData(std::string_view idTroop) const {
    return TroopKind::IndexOf(idTroop) < 0 ? nullptr : &GetData(idTroop)->capturerData;
}
