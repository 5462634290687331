#pragma once

#include "engine/fields/Fields.h"

enum class EquipmentSlotType : uint8_t {
    Weapon1,
    Weapon2,
    Weapon3,
    Cloth1,
    Cloth2,
    Cloth3,
    Sundry,
    Backpack,
    None
};

struct EquipmentData {
    std::string primaryWeapon;
    std::string secondaryWeapon;
    std::string meleeWeapon;

    FIELDS(primaryWeapon, secondaryWeapon, meleeWeapon)
};

/// One set of worn items: an item id for each slot.
class EquipmentPreset {
public:
    static constexpr size_t slotCount = static_cast<size_t>(EquipmentSlotType::None) + 1;

    uint8_t Preset;

    explicit EquipmentPreset(uint8_t preset = 0) : Preset(preset) {}

    int GetItem(EquipmentSlotType slot) const { return items.at(static_cast<size_t>(slot)); }
    void SetItem(EquipmentSlotType slot, int item) { In(slot) = item; }

    int& Weapon1() { return In(EquipmentSlotType::Weapon1); }
    int& Weapon2() { return In(EquipmentSlotType::Weapon2); }
    int& Weapon3() { return In(EquipmentSlotType::Weapon3); }
    int& Cloth1() { return In(EquipmentSlotType::Cloth1); }
    int& Cloth2() { return In(EquipmentSlotType::Cloth2); }
    int& Cloth3() { return In(EquipmentSlotType::Cloth3); }
    int& Sundry() { return In(EquipmentSlotType::Sundry); }
    int& Backpack() { return In(EquipmentSlotType::Backpack); }

    void Fields(FieldVisitor& v);

private:
    int& In(EquipmentSlotType slot) { return items.at(static_cast<size_t>(slot)); }

    std::array<int, slotCount> items{};
};

/// The sets that a character can switch between.
struct EquipmentInfo {
    std::vector<std::optional<EquipmentPreset>> presets{EquipmentPreset(0), EquipmentPreset(1)};
    uint8_t PresetID = 0;

    /// Null where `PresetID` names no set.
    EquipmentPreset* CurrentPreset();

    /// The sets as JSON; empty without any.
    std::string Presets() const;
    /// An empty text leaves two empty places. Throws `JsonError`.
    void SetPresets(std::string_view json);

    void Fields(FieldVisitor& v);
};
