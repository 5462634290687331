/*
 * Plugs the lobby's own leaderboard and versus screen into the shared leaderboard bench, with
 * made-up names and numbers for the versus screen.
 */
#include "debug/screens/LeaderboardBench.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "screens/prematch/StartMatchRender.h"

/// The leaderboard and the versus screen of the lobby.
class TestOrvikLeaderboard : public LeaderboardBench {
public:
    void Start() override {
        auto board = Make<OrvikLeaderboardRender>(templateLeaderboard, "Canvas");
        board->Show();
        // Ownership moves to render only after Show(), as board is empty from here on.
        render = std::move(board);
    }

private:
    void ShowAttack(std::function<void()> cancel, std::function<void()> attack) override {
        // Each call adds another screen, and the list keeps the earlier ones alive.
        const auto& versus = attackScreens.emplace_back(Make<StartMatchRender>(templateAttackScreen));
        versus->Show();
        versus->Open(std::move(cancel), std::move(attack), "Name1", "Name3", "", 200, 26890);
    }

    OwnedList<StartMatchRender> attackScreens;
};
REGISTER_COMPONENT(TestOrvikLeaderboard);
