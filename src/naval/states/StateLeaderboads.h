#pragma once

#include "app/states/StateGameBase.h"

namespace Tessaron {

/// A slim lobby around the leaderboard. It leads into a battle or to the island, and nothing leads to it.
class StateLeaderboads : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void OnLeave() override;

private:
    Owned<Tracked> visit;
};

} // namespace Tessaron
