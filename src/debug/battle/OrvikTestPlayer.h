#pragma once

#include "debug/battle/TroopSideBench.h"

/// Puts up the player's side, with its cards and its people, at the press of a button.
class OrvikTestPlayer : public TroopSideBench {
public:
    Ref<Node> peopleCounterModel1, peopleCounterModel2;
    std::vector<PriceUnits> priceUnits = SideTables::Prices();
    PeopleCounterData counterData = SideTables::Player().counterPeopleData;
    /// The player made by the last press; the earlier ones play on.
    Ref<OrvikBattlePlayer> player1User;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnOverlay(Overlay& overlay) override;

private:
    Owned<PeopleCounter> counter, counter2;
    OwnedList<OrvikBattlePlayer> players;
};
