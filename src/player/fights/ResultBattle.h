#pragma once

#include "engine/fields/Fields.h"
#include "player/fights/ModeBattle.h"
#include "player/fights/Verdict.h"

/// One finished battle, as the lobby and the quests hear of it.
struct ResultBattle {
    int idFight = 0;
    std::string idWinner;
    Verdict verdict = Verdict::NONE;
    ModeBattle mode = ModeBattle::Classic;
    int expFight = 0;
    float duration = 0; ///< Seconds of game time.
    bool draw = false;  ///< Battles leave it false: `verdict` tells a draw.
    std::string ship1;
    std::string ship2;
    std::string ship3;

    FIELDS(idFight, idWinner, verdict, mode, expFight, duration, draw, ship1, ship2, ship3)
};
