/*
 * Draws the leaderboard's buttons and fills the board from the scene's rows, with or without an
 * earlier place to climb from.
 */
#include "debug/screens/LeaderboardBench.h"

#include "platform/Console.h"

void LeaderboardBench::Fields(FieldVisitor& v) {
    v.All("templateLeaderboard, templateAttackScreen, player, rowsTest", templateLeaderboard,
          templateAttackScreen, player, rowsTest);
}

void LeaderboardBench::OnOverlay(Overlay& overlay) {
    constexpr int placeBeforeTheClimb = 7;
    if (overlay.Button("Leaderboad"))
        Fill(0);
    PanelButtons(overlay);
    if (overlay.Button("Show Attack"))
        ShowAttack([] { Console::Info("cancel"); }, [] { Console::Info("attack"); });
    if (overlay.Button("Changed Position"))
        Fill(placeBeforeTheClimb);
}

void LeaderboardBench::Fill(int oldPosition) {
    constexpr int emptyRows = 5;
    // `render` must have been made by the derived bench. The range copies just the
    // `LeaderboardRender::Row` part of each row, without the bench's field list.
    render->SetRows({rowsTest.begin(), rowsTest.end()}, player, oldPosition, emptyRows);
}
