#include "battle/troops/SourceTroopsData.h"

#include "engine/data/DataTable.h"

namespace {

const DataTable<SourceTroopsData> standard("tables/troops.json", [](const SourceTroopsData& table) {
    for (const std::string kind : TroopKind::all)
        RequireData(static_cast<bool>(table.GetPrefab(kind)), "a \"" + kind + "Prefab\"");
});

/// A visitor keeps the keys that it is shown, so they have to last.
std::vector<std::string> KeysEndingIn(const std::string& ending) {
    std::vector<std::string> keys;
    for (const char* kind : TroopKind::all)
        keys.push_back(kind + ending);
    return keys;
}

} // namespace

SourceTroopsData::SourceTroopsData() {
    records.fill(std::make_shared<TroopData>());
}

const SourceTroopsData& SourceTroopsData::Standard() {
    return *standard;
}

void SourceTroopsData::Fields(FieldVisitor& v) {
    static const auto prefabKeys = KeysEndingIn("Prefab"), dataKeys = KeysEndingIn("Data");
    v("hoowerData", hoowerData);
    for (size_t i = 0; i < prefabs.size(); ++i)
        v(prefabKeys[i], prefabs[i]);

    SharedTroopData common;
    if (v.reading)
        v("commonData", common);
    if (common)
        records.fill(common);
    for (size_t i = 0; i < records.size(); ++i)
        v(dataKeys[i], records[i]);
}

void SourceTroopsData::SetData(std::string_view kind, TroopData data) {
    records[Place(kind)] = std::make_shared<TroopData>(std::move(data));
}

const CapturerColonyData* SourceTroopsData::GetCaptureData(std::string_view idTroop) const {
    return TroopKind::IndexOf(idTroop) < 0 ? nullptr : &GetData(idTroop)->capturerData;
}
