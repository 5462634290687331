#pragma once

#include "app/states/StateGameBase.h"

class ViewPage;

/// Where the player is between battles.
class StateOrvikLobby : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void OnLeave() override;

private:
    Owned<ViewPage> page;
};
