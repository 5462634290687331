#include "battle/troops/SourceTroopsData.h"

#include "engine/data/DataTable.h"

namespace {

const DataTable<SourceTroopsData> standard("tables/troops.json");

} // namespace

SourceTroopsData::SourceTroopsData() {
    records.fill(std::make_shared<TroopData>());
}

const SourceTroopsData& SourceTroopsData::Standard() {
    return *standard;
}

void SourceTroopsData::Fields(FieldVisitor& v) {
    v("hoowerData", hoowerData);
    v.All("troop1Prefab, troop2Prefab, troop3Prefab, troop4Prefab, troop5Prefab, troop6Prefab", prefabs[0],
          prefabs[1], prefabs[2], prefabs[3], prefabs[4], prefabs[5]);

    SharedTroopData common;
    if (v.reading)
        v("commonData", common);
    if (common)
        records.fill(common);
    v.All("troop1Data, troop2Data, troop3Data, troop4Data, troop5Data, troop6Data", records[0], records[1],
          records[2], records[3], records[4], records[5]);
}

void SourceTroopsData::SetData(std::string_view kind, TroopData data) {
    records[Place(kind)] = std::make_shared<TroopData>(std::move(data));
}

const CapturerColonyData* SourceTroopsData::GetCaptureData(std::string_view idTroop) const {
    return TroopKind::IndexOf(idTroop) < 0 ? nullptr : &GetData(idTroop)->capturerData;
}
