#pragma once

#include "battle/mode/pickups/BattleBonus.h"
#include "battle/strikes/DisasterPowerPerk.h"
#include "foundation/spawn/SourceSpawnData.h"
#include "foundation/spawn/SpawnAreaCircle.h"

struct SourceBattleBonusData : SourceSpawnData {
    bool poolingResource = false;
    SpawnAreaCircleData spawnAreaCircle;
    BattleBonusData bonusData;
    /// Only the first of each is used.
    std::vector<ImmortalityPerk::Data> immortalityPerkData;
    std::vector<DisasterPowerPerk::Data> disasterPerkData;
    std::vector<DamagePerk::Data> damagePerkData;
    FIELDS_AFTER(SourceSpawnData, poolingResource, spawnAreaCircle, bonusData, immortalityPerkData,
                 disasterPerkData, damagePerkData)
};

/// A point around which pickups appear. It owns them until they go.
class SourceBattleBonus : public Tracked, public ITransform {
public:
    /// The newest of its pickups.
    Ref<BattleBonus> lastBonus;

    /// The templates are those of defence, capture and attack, in this order; any further ones are left out.
    SourceBattleBonus(const Ref<Node>& point, SourceBattleBonusData data, std::vector<Ref<Node>> bonusModel);

    Ref<Node> Transform() const override { return spawnArea.center; }
    /// Null without any template.
    Ref<BattleBonus> Spawn();

private:
    PerkData PerkOf(BattleBonus::BonusKind kind) const;

    SourceBattleBonusData data;
    SpawnAreaCircle spawnArea;
    std::vector<Ref<Node>> bonusModel;
    OwnedList<BattleBonus> bonuses;
};
