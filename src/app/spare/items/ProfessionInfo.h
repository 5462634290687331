/*
 * Pairs a profession with the equipment worn in it, and offers both through a narrow interface
 * that hides how presets are stored.
 */
#pragma once

#include "app/spare/items/EquipmentInfo.h"

enum class Profession : uint8_t {
    // Counting starts at 1, so Saboteur is 9 and 0 names no profession.
    Scout = 1,
    Roketeer,
    Liquidator,
    Demomen,
    Solder,
    Enginer,
    Doctor,
    Hunter,
    Saboteur
};

class IProfessionInfo {
public:
    virtual ~IProfessionInfo() = default;
    virtual Profession ID() const = 0;
    // Null when no preset is current, for example after the presets were set from an empty text.
    virtual EquipmentPreset* CurrentEquipment() = 0;
};

/// What a character wears in one profession.
class ProfessionInfo final : public IProfessionInfo {
public:
    EquipmentInfo equipmentInfo;

    explicit ProfessionInfo(Profession id = Profession::Scout) : id(id) {}

    Profession ID() const override { return id; }
    void SetID(Profession value) { id = value; }
    EquipmentPreset* CurrentEquipment() override { return equipmentInfo.CurrentPreset(); }

    // The number is stored under the name "ID", although the member is `id`.
    void Fields(FieldVisitor& v) { v.All("equipmentInfo, ID", equipmentInfo, id); }

private:
    Profession id;
};
