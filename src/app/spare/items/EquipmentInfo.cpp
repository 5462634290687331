/*
 * Reads and writes the equipment sets. The list of sets travels as a JSON text inside one field,
 * not as a nested list.
 */
#include "app/spare/items/EquipmentInfo.h"

#include "engine/fields/HandMade.h"

void EquipmentPreset::Fields(FieldVisitor& v) {
    VISIT(v, Preset);
    // The accessors return references, so reading writes straight into the slots.
    v.All("Weapon1, Weapon2, Weapon3, Cloth1, Cloth2, Cloth3, Sundry, Backpack", Weapon1(), Weapon2(),
          Weapon3(), Cloth1(), Cloth2(), Cloth3(), Sundry(), Backpack());
}

EquipmentPreset* EquipmentInfo::CurrentPreset() {
    // Fails on an index past the end as well as on an empty place.
    return PresetID < presets.size() && presets[PresetID] ? &*presets[PresetID] : nullptr;
}

std::string EquipmentInfo::Presets() const {
    return presets.empty() ? "" : ToJson(presets);
}

void EquipmentInfo::SetPresets(std::string_view json) {
    presets = ParseOrEmpty<decltype(presets)>(json.empty() ? "[null,null]" : json);
}

void EquipmentInfo::Fields(FieldVisitor& v) {
    auto json = Presets();
    v.All("PresetID, Presets", PresetID, json);
    // When reading, the visitor has replaced `json`, so the sets are rebuilt from it; when writing
    // they stay untouched.
    if (v.reading)
        SetPresets(json);
}
