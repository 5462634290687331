/*
 * Sends made-up players to the game server and logs its answers. Start chooses the address and
 * hands a new client to Drive. CallerThausand loads a run of profiles, then asks for positions and
 * starts fights, and WinFight finishes each fight that the server grants.
 */
#include "naval/debug/services/TestServerAPI.h"

#include "engine/time/Waits.h"
#include "platform/storage/Services.h"
#include "player/online/ServerAPI.h"

namespace Tessaron {

REGISTER_COMPONENT(TestServerAPI);

void TestServerAPI::Start() {
    tall.y = 100;
    fightButton.y = 150;
    // The stored local address serves only when no url is set.
    Drive(Make<ServerAPI>(url.empty() ? The<Services>().Get("localServerUrl") : url));
}

void TestServerAPI::LoadPlayer(const std::string& id) {
    server.As<ServerAPI>()->LoadPlayerProfile(id, {*this, LogJson<IServerAPI::Profile>});
}

// Requests are sent without waiting for their answers; the frames between them merely spread the
// load. Answers can therefore arrive while later players are being made up.
Routine TestServerAPI::CallerThausand() {
    constexpr int framesBeforeAFight = 3;
    for (int number = 0; number < countPlayers; ++number) {
        MakeUpPlayers(number);
        server->LoadPlayerProfile2(testPlayer1).OnOk(*this, LogJson<IServerAPI::Profile>).Run();
        co_await NextFrame();
    }
    for (int number = 0; number < countPlayers; ++number) {
        MakeUpPlayers(number);
        co_await NextFrame();
        server->LoadPosition(nameLeaderboard, testPlayer1, 0).OnOk(*this, LogJson<int>).Run();
        for (int frame = 0; frame < framesBeforeAFight; ++frame)
            co_await NextFrame();
        server->StartFight(testPlayer1, testPlayer2, rewardOfAFight,
                           {*this, [this](const IServerAPI::Fight& fight) { WinFight(fight); }});
    }
}

// Number 0 gives "300" against "600". The two ranges stay apart while countPlayers is at most 300.
void TestServerAPI::MakeUpPlayers(int number) {
    constexpr int firstAttacker = 300, firstDefender = 600;
    testPlayer1 = std::to_string(firstAttacker + number);
    testPlayer2 = std::to_string(firstDefender + number);
}

void TestServerAPI::WinFight(const IServerAPI::Fight& fight) {
    fightInfo = fight;
    if (!fight) {
        LogText("The server started no fight");
        return;
    }
    LogText(fight->RewardPartsWinJson());
    LogJson(fight->RewardExp);
    server->FinishFight(fight->ID, fight->Player1ID, false)
        .OnOk(*this,
              [this](const std::string& answer) {
                  LogText(answer);
                  // Counts only fights whose finish the server accepted; errors are just logged.
                  ++countFinishFight;
              })
        .OnError(*this, LogText)
        .Run();
}

} // namespace Tessaron
