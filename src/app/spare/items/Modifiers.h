/*
 * Data records say by how much an item changes its wearer, and the interfaces below them say how
 * such a change is run. A factory turns a path into a list of modifiers for one agent. Each
 * modifier is then driven through `Update` and ended through `Destroy`. The records and the
 * interfaces do not refer to each other here, so joining them is up to the factory's
 * implementation.
 */
#pragma once

#include "engine/fields/Fields.h"

/// What an item changes about whoever wears it. Times are seconds.
struct ModifierData {};

// Neither this nor its base has a virtual function, so a pointer to the base cannot tell which
// data it points to.
struct WeaponModifierData : ModifierData {};

/// Damage rises for a while after a critical hit.
struct CriticalDamageEventModifierData : ModifierData {
    float damageMultiplier = 0.1f;
    float activeTime = 10;

    FIELDS(damageMultiplier, activeTime)
};

struct ExperienceModifierData : ModifierData {
    // Starts at 0, whereas the health, jump and speed multipliers start at 1.
    int experienceMultiplier = 0;

    FIELDS(experienceMultiplier)
};

struct HealthModifierData : ModifierData {
    float healthMultiplier = 1;

    FIELDS(healthMultiplier)
};

/// Its amounts of health are shares of the maximum.
struct HealthRegenerationModifierData : ModifierData {
    // With a maximum health of 100 the defaults come to 30, 50 and 3.
    float criticalHealthMultiplier = 0.3f;
    float maxHealthMultiplier = 0.5f;
    float stepHealthMultiplier = 0.03f;
    float timeStep = 1;

    FIELDS(criticalHealthMultiplier, maxHealthMultiplier, stepHealthMultiplier, timeStep)
};

struct JumpModifierData : ModifierData {
    float jumpMultiplier = 1;

    FIELDS(jumpMultiplier)
};

/// Damage dealt and damage taken both grow step by step.
struct MincerFlagModifierData : ModifierData {
    // Counted up from zero, the default steps reach their limits after ten steps for damage dealt
    // (0.1 to 1) and twenty for damage taken (0.3 to 6).
    float damageMultiplier = 0.1f;
    float maxDamageMultiplier = 1;
    float takenDamageMultiplier = 0.3f;
    float maxTakenDamageMultiplier = 6;
    float timeStep = 1;

    FIELDS(damageMultiplier, maxDamageMultiplier, takenDamageMultiplier, maxTakenDamageMultiplier, timeStep)
};

struct SpeedModifierData : ModifierData {
    float speedMultiplier = 1;

    FIELDS(speedMultiplier)
};

struct TakenDamageModifierData : ModifierData {
    float damageAbsorption = 0;

    FIELDS(damageAbsorption)
};

struct WeaponAmmoModifierData : WeaponModifierData {
    int addClipAmmo = 0;
    int addTotalAmmo = 0;

    FIELDS(addClipAmmo, addTotalAmmo)
};

class IModifier {
public:
    virtual ~IModifier() = default;
    virtual void Update() = 0;
    // The defaulted destructor does not call this, so ending a modifier and deleting it are two
    // separate steps.
    virtual void Destroy() = 0;
};

class IModifierAgent {
public:
    virtual ~IModifierAgent() = default;
};

class IModifierFactory {
public:
    virtual ~IModifierFactory() = default;
    // The caller owns the modifiers it gets. The agent is only lent, so it must outlive any
    // modifier that keeps a reference to it.
    virtual std::vector<std::unique_ptr<IModifier>> CreateModifiers(const std::string& rtsPath,
                                                                    IModifierAgent& agent) = 0;
};
