#pragma once

#include "battle/Side.h"

/// Counts the hits that one side has taken from the first three kinds of troops.
struct TroopStats {
    Side side = Side::None;
    int countDamageTroop1 = 0, countDamageTroop3 = 0, countDamageTroop2 = 0;

    void SaveDamage(int idSource);
};
