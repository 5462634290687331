#pragma once

#include "debug/services/ServerBench.h"

namespace Tessaron {

/// The server's buttons on the online client. Without a `url` it calls the "localServerUrl" of the services.
class TestServerAPI : public ServerBench {
public:
    /// How many players the stress routine makes up.
    static constexpr int countPlayers = 220;

    void Start() override;

    /// Puts the server under load: loads every made-up player, then starts and wins a fight for each. No
    /// button starts it.
    Routine CallerThausand();
    /// The fights of the stress routine that the server has confirmed as finished.
    int CountFinishFight() const { return countFinishFight; }

private:
    void LoadFirstPlayer() override { LoadPlayer(testPlayer1); }
    void LoadSecondPlayer() override { LoadPlayer(testPlayer2); }
    void LoadPlayer(const std::string& id);
    void MakeUpPlayers(int number);
    void WinFight(const IServerAPI::Fight& fight);

    int countFinishFight = 0;
};

} // namespace Tessaron
