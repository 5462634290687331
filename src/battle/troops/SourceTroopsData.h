#pragma once

#include "battle/tokens/PeopleHoowerData.h"
#include "battle/troops/TroopData.h"
#include "player/TroopKind.h"

/// The templates and numbers of all kinds. It is cheap to copy, and each side upgrades its own copy.
/// A scene may change them as `troop1Prefab`, `troop1Data` and so on.
class SourceTroopsData {
public:
    PeopleHoowerData hoowerData;

    SourceTroopsData();
    /// The numbers of `data/kinds/troops`, before any upgrade.
    static const SourceTroopsData& Standard();

    void Fields(FieldVisitor& v);

    /// Any other text counts as "troop1".
    const Ref<Node>& GetPrefab(std::string_view kind) const { return prefabs[Place(kind)]; }
    const SharedTroopData& GetData(std::string_view kind) const { return records[Place(kind)]; }
    /// Troops that are on the field keep the numbers they have.
    void SetData(std::string_view kind, TroopData data);

    /// Null for any other text.
    const CapturerColonyData* GetCaptureData(std::string_view idTroop) const;

private:
    friend struct StandardTroops;

    static size_t Place(std::string_view kind) { return std::max(TroopKind::IndexOf(kind), 0); }

    std::vector<Ref<Node>> prefabs;
    std::vector<SharedTroopData> records;
};
