#pragma once

#include "start/StartGame.h"

namespace Tessaron {

/// Starts the naval game in place of the live one, with the race switched on.
class NavalStart : public StartGame {
public:
    void Awake() override;

private:
    bool Speaks(const std::string& language) const override;
    Owned<IServerAPI> MakeServer() override;
    Ref<ITessaronStore> FindStore() const override;
    void EnterStates(Game& started) override;
};

} // namespace Tessaron
