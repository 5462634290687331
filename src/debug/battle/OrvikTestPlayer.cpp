#include "debug/battle/OrvikTestPlayer.h"

#include "engine/fields/HandMade.h"
#include "engine/scene/Templates.h"

COMPONENT_AFTER(OrvikTestPlayer, SideBench, peopleCounterModel1, peopleCounterModel2, priceUnits, counterData)

void SideBench::Fields(FieldVisitor& v) {
    VISIT(v, playerModel, troops, kindShipsAviable, playerData, playerExp);
}

Owned<OrvikBattlePlayer> SideBench::MakePlayer(Side side, const std::vector<PriceUnits>& prices) {
    OrvikBattlePlayerData data = playerData;
    data.kindUnits = kindShipsAviable;
    data.side = side;
    data.builderData.sourceData = troops;
    data.priceUnits = prices;
    return Make<OrvikBattlePlayer>(Instantiate(playerModel, GetNode()), std::move(data), this, playerExp,
                                   false);
}

void OrvikTestPlayer::Start() {
    counter = Make<PeopleCounter>(peopleCounterModel1, counterData, Side::First);
    counter2 = Make<PeopleCounter>(peopleCounterModel2, counterData, Side::Second);
}

void OrvikTestPlayer::OnOverlay(Overlay& overlay) {
    if (overlay.Button("Test Player "))
        players.emplace_back(MakePlayer(Side::First, priceUnits))->Activate();
}
