#include "debug/screens/TestOrvikLeaderboard.h"

#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "platform/Console.h"

COMPONENT(TestOrvikLeaderboard, templateLeaderboard, templateAttackScreen, player, rowsTest)

void TestOrvikLeaderboard::Start() {
    auto board = Make<OrvikLeaderboardRender>(templateLeaderboard, "Canvas");
    board->Show();
    render = std::move(board);
}

void TestOrvikLeaderboard::OnOverlay(Overlay& overlay) {
    constexpr int placeBeforeTheClimb = 7;
    if (overlay.Button("Leaderboad"))
        Fill(0);
    if (overlay.Button("Show Attack"))
        ShowAttack();
    if (overlay.Button("Changed Position"))
        Fill(placeBeforeTheClimb);
}

void TestOrvikLeaderboard::Fill(int oldPosition) {
    constexpr int emptyRows = 5;
    render->SetRows({rowsTest.begin(), rowsTest.end()}, player, oldPosition, emptyRows);
}

void TestOrvikLeaderboard::ShowAttack() {
    const auto& versus = attackScreens.emplace_back(Make<StartMatchRender>(templateAttackScreen));
    versus->Show();
    versus->Open([] { Console::Info("cancel"); }, [] { Console::Info("attack"); }, "Name1", "Name3", "", 200,
                 26890);
}
