/*
 * Holds the time windows of three perks: each method compares a stored end moment with the clock
 * and scales, passes or wards off the damage accordingly.
 */
#include "battle/troops/damage/Perks.h"

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"

std::optional<DamagePerk> DamagePerk::From(const PerkData& record) {
    // The pointer form of `any_cast` gives null for another type instead of throwing.
    const auto* data = std::any_cast<Data>(&record);
    return data ? std::optional(DamagePerk(*data)) : std::nullopt;
}

void DamagePerk::Restart() {
    finishTime = The<Clock>().RealTime() + data.duration;
}

float DamagePerk::GetDamage(float source) const {
    return finishTime > The<Clock>().RealTime() ? data.amountMult * source : source;
}

float DamageMultyPerk::GetAmountDamage(float sourceDamage) const {
    // This window runs on `Time()`, the other two on `RealTime()`; moments of the two must not be
    // mixed.
    return TimeDisable > The<Clock>().Time() ? Multy * sourceDamage : sourceDamage;
}

bool ImmortalityPerk::Immortality() const {
    return finishImmortality && *finishImmortality >= The<Clock>().RealTime();
}

void ImmortalityPerk::SetImmortality(bool on) {
    finishImmortality = on ? std::optional(The<Clock>().RealTime() + data.duration) : std::nullopt;
}
