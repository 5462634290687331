#pragma once

#include "battle/troops/SourceTroopsData.h"
#include "battle/troops/SourceUnits.h"
#include "battle/troops/Troop.h"

/// The factory of one side's troops. It owns each until its last figure has fallen.
class SourceTroops : public SourceUnits {
public:
    /// `model` is the side's spawn zone: troops take its height and its facing.
    SourceTroops(const Ref<Node>& model, SourceTroopsData data, bool collectStats = false);

    /// Builds, places and activates a troop. Null for an unknown kind, and without a spawn zone.
    Ref<Troop> Spawn(Vec3 pos, std::string_view kindShip, Side side);
    /// Only builds one, for the caller to keep. An unknown kind gives "troop1".
    Owned<Troop> Create(Side side, Vec3 startPos, std::string_view kind) const;

    /// The living ones, kind by kind and in the order they were made.
    std::vector<Ref<ITroop>> GetTroops() const;

    const SharedTroopData& GetData(std::string_view kind) const { return data.GetData(kind); }
    /// The strength of a fresh troop against attacks of that material.
    float CalculatePower(std::string_view kind, std::string_view attackMaterial) const;

private:
    SourceTroopsData data;
    bool collectStats;
    OwnedList<Troop> troops; ///< By the places of their kinds.
};
