/*
 * Start makes a people counter for each side; each press adds and activates one more first-side
 * player, kept in a list so that the earlier ones survive.
 */
#include "debug/battle/OrvikTestPlayer.h"

COMPONENT_AFTER(OrvikTestPlayer, TroopSideBench, peopleCounterModel1, peopleCounterModel2, priceUnits,
                counterData)

void OrvikTestPlayer::Start() {
    counter = Make<PeopleCounter>(peopleCounterModel1, counterData, Side::First);
    counter2 = Make<PeopleCounter>(peopleCounterModel2, counterData, Side::Second);
}

void OrvikTestPlayer::OnOverlay(Overlay& overlay) {
    if (!overlay.Button("Test Player "))
        return;
    player1User = players.emplace_back(MakePlayer(Side::First, priceUnits));
    player1User->Activate();
}
