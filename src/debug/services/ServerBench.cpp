/*
 * Draws buttons that send single requests to a game server and logs the answers. Drive() has to
 * hand over the server first, as the overlay stays empty until then. Most buttons go through
 * CallIfPressed(), which draws the button and, when pressed, runs the call at once. The fight that
 * the server reports at a start is kept in fightInfo for the buttons that finish it.
 */
#include "debug/services/ServerBench.h"

#include "foundation/log/Log.h"
#include "platform/Console.h"
#include "platform/storage/Services.h"
#include "player/online/ServerCall.h"

namespace {

/// An operation that lacks its player or its fight says so, and the buttons after it are still drawn.
void CallIfPressed(Overlay& overlay, const std::string& caption, Vec2 size,
                   const std::function<void()>& call) {
    // The button is drawn by this very call, so it appears whether or not it is pressed.
    if (!overlay.Button(caption, size))
        return;
    try {
        call();
    } catch (const Absent& missing) {
        Console::Info("{}: {}", caption, missing.what());
    }
}

} // namespace

void ServerBench::Fields(FieldVisitor& v) {
    v.All("url, testPlayer1, testPlayer2, nameUpgrade, placeUpgrade, nameLeaderboard, noConnectForm", url,
          testPlayer1, testPlayer2, nameUpgrade, placeUpgrade, nameLeaderboard, noConnectForm);
}

void ServerBench::LogText(const std::string& text) {
    Console::Info("{}", text);
}

void ServerBench::Drive(Owned<IServerAPI> made) {
    HTTPWrapper::noConnect().Add(*this, [this](const std::string&) {
        // The form is made at the first lost connection, and made anew if its root has gone since.
        // Later losses open the same one again.
        if (!form || !form->Root())
            form = Make<SimpleFormRender>(noConnectForm);
        form->Open();
    });
    HTTPWrapper::okConnect().Add(*this, [this](const std::string&) {
        // A connection may come up before any was lost, and then there is no form to close.
        if (form)
            form->Close();
    });
    The<Log>().Verbose = true;
    server = std::move(made);
}

void ServerBench::OnOverlay(Overlay& overlay) {
    if (!server)
        return;
    ConnectionButtons(overlay);
    CallIfPressed(overlay, "Load Plyaer " + testPlayer1, {}, [this] { LoadFirstPlayer(); });
    CallIfPressed(overlay, "Load Plyaer " + testPlayer2, {}, [this] { LoadSecondPlayer(); });
    FightButtons(overlay);
    BuildingButtons(overlay);
    LeaderboardButtons(overlay);
}

void ServerBench::ConnectionButtons(Overlay& overlay) {
    const auto logRows = [](const IServerAPI::SheetRows& rows) {
        // Logs at most the first two cells of a row. The minimum keeps the end of the range inside
        // rows that are shorter.
        for (const auto& row : rows)
            Console::Info("{}", fmt::join(row.begin(), row.begin() + std::min<size_t>(row.size(), 2), ""));
    };
    if (overlay.Button("Get Config", tall))
        server->LoadGameConfig("Config").OnOk(*this, logRows).OnError(*this, LogText).Run();
    if (overlay.Button("Echo", tall))
        server->Echo({*this, LogText}, {});
    if (overlay.Button("Save Log"))
        SaveLog();
}

void ServerBench::SaveLog() {
    // This request does not go through server: its address and sheet id come from the services,
    // and the values sent are fixed texts.
    ServerCall({The<Services>().Get("sheetUrl"), true})
        .With("ssid", The<Services>().Get("sheetId"))
        .With("sheet", "Log")
        .With("action", "SetData")
        .With("val1", "type")
        .With("val2", "condition")
        .With("val3", "trace")
        .Get<std::string>()
        .OnOk(*this, LogText)
        .OnError(*this, LogText)
        .Run();
}

void ServerBench::FightButtons(Overlay& overlay) {
    constexpr int madeUpFight = 150;
    CallIfPressed(overlay, "Start Fight", fightButton, [this] {
        server->StartFight(testPlayer1, testPlayer2, rewardOfAFight,
                           {*this, [this](const IServerAPI::Fight& fight) { LogJson(fightInfo = fight); }});
    });
    // Uses the fixed id 150, so it works without a fight having been started here.
    CallIfPressed(overlay, "Finih Fake Fight P2", fightButton,
                  [this] { FinishFight(madeUpFight, testPlayer2); });
    // Capturing winner by reference is fine, because CallIfPressed() runs the function before it
    // returns and does not keep it.
    for (const auto& winner : {testPlayer1, testPlayer2})
        CallIfPressed(overlay, "Finih Fight " + winner, fightButton, [&] {
            // Until a started fight has been answered, a press sends nothing.
            if (fightInfo)
                FinishFight(fightInfo->ID, winner);
        });
}

void ServerBench::FinishFight(int idFight, const std::string& winner) {
    server->FinishFight(idFight, winner, false)
        .OnOk(*this, LogJson<std::string>)
        .OnError(*this, LogText)
        .Run();
}

void ServerBench::BuildingButtons(Overlay& overlay) {
    // The three buttons share one reply, which logs the answer as JSON. It is made afresh on each
    // drawing of the overlay.
    const Reply<std::string> logged{*this, LogJson<std::string>};
    CallIfPressed(overlay, "Buy Upgrade For Baza", {},
                  [&] { server->BuyUpgradeForBaza(testPlayer1, nameUpgrade, placeUpgrade, logged); });
    CallIfPressed(overlay, "Boost Upgrade", {},
                  [&] { server->BoostUpgrade(testPlayer1, placeUpgrade, logged); });
    CallIfPressed(overlay, "Status Upgrades", {}, [&] { server->StatusUpgrades(testPlayer1, logged); });
}

void ServerBench::LeaderboardButtons(Overlay& overlay) {
    constexpr int score = 100, rows = 100;
    CallIfPressed(overlay, "Load Score " + testPlayer1, {}, [this] {
        // Sends the score 100 under a fixed display name along with the player's id, and logs the
        // entry that comes back.
        server->LoadScore(nameLeaderboard, testPlayer1, "TestPlayer", score, {*this, LogJson<FlagStats>});
    });
    CallIfPressed(overlay, "Load Position " + testPlayer1, {},
                  [this] { server->LoadPosition(nameLeaderboard, testPlayer1, {*this, LogJson<int>}); });
    CallIfPressed(overlay, "Load Scores", {}, [this] {
        server->LoadScores(nameLeaderboard, 0, rows, {*this, LogJson<std::vector<FlagStats>>});
    });
}
