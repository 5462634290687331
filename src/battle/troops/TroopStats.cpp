/*
 * Credits a hit to its striker's kind, and leaves the counts alone when no troop is found or it
 * fights for this side.
 */
#include "battle/troops/TroopStats.h"

#include "battle/troops/ITroop.h"
#include "player/TroopKind.h"

void TroopStats::SaveDamage(int idSource) {
    const auto striker = FindUnit(idSource).As<ITroop>();
    if (!striker || striker->GetSide() == side)
        return;
    countDamageTroop1 += striker->Kind() == TroopKind::TROOP1;
    countDamageTroop2 += striker->Kind() == TroopKind::TROOP2;
    countDamageTroop3 += striker->Kind() == TroopKind::TROOP3;
}
