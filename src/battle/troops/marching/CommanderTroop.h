#pragma once

#include "battle/troops/marching/CommanderTroopData.h"
#include "battle/troops/sight/ViewBoxArea.h"

/// A troop's lookout. It calls a halt while an enemy stands in one of its view boxes and the march when they
/// are empty; at the edge of the enemy's colony it calls a halt for good. Each call is made once.
class CommanderTroop : public Tracked {
public:
    Event<> onStartEngine, onStopEngine;

    CommanderTroop(Ref<Node> model, CommanderTroopData data);

    /// With `lookSide` the neighbouring lanes count too.
    void Activate(Side side, bool lookSide);
    void Deactivate();

private:
    Owned<ViewBoxArea> InitializeViewBoxArea(const std::string& name) const;
    bool SeesEnemyIn(const Owned<ViewBoxArea>& box) const;
    Routine ViewEnemies(bool lookSide);
    Routine ViewEnemyBeach(Side side);

    Ref<Node> body;
    CommanderTroopData data;
    Owned<ViewBoxArea> viewBoxSideLeft, viewBoxSideRight, viewBoxForward;
    Task lookEnemies, lookBeach;
    bool viewbeach = false;
};
