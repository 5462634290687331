#pragma once

#include "engine/fields/Fields.h"

#include <any>

/// The `Data` of any perk, or nothing; whoever is handed one picks out the kinds it knows.
using PerkData = std::any;

/// What a perk may mark a hit as, in `ImpactData::typeAttack`.
enum class TypeDamage : uint8_t { SHOCK_ATTACK = 1 };

/// Multiplies the damage that is dealt for a while. A pause does not hold it up.
class DamagePerk {
public:
    struct Data {
        uint8_t rank = 0;
        float amountMult = 0;
        float duration = 0;
        uint8_t typeDamage = 0;

        FIELDS(rank, amountMult, duration, typeDamage)
    } data;

    explicit DamagePerk(const Data& data) : data(data) { Restart(); }
    /// Nothing where the record is of another perk.
    static std::optional<DamagePerk> From(const PerkData& record);

    void Restart();
    void Stop() { finishTime = 0; }
    float GetDamage(float source) const;

private:
    float finishTime = 0;
};

/// Multiplies the damage that is taken, until a moment of game time.
struct DamageMultyPerk {
    float TimeDisable = 0;
    float Multy = 1;

    float GetAmountDamage(float sourceDamage) const;
};

/// Wards off all damage for a while. A pause does not hold it up.
class ImmortalityPerk {
public:
    struct Data {
        uint8_t rank = 0;
        float duration = 0;

        FIELDS(rank, duration)
    } data;

    explicit ImmortalityPerk(const Data& data) : data(data) {}

    bool Immortality() const;
    void SetImmortality(bool on);

private:
    std::optional<float> finishImmortality;
};
