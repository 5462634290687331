#pragma once

#include "engine/overlay/DebugPanel.h"
#include "screens/leaders/LeaderboardRender.h"
#include "screens/prematch/StartMatchRender.h"

/// Fills the leaderboard with the rows of its scene, and opens the versus screen.
class TestOrvikLeaderboard : public DebugPanel {
public:
    struct Row : LeaderboardRender::Row {
        FIELDS(idUser, position, score, namePlayer, isFriend)
    };

    Required<Node> templateLeaderboard, templateAttackScreen;
    Row player;
    std::vector<Row> rowsTest;

    Owned<LeaderboardRender> render;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnOverlay(Overlay& overlay) override;

private:
    void Fill(int oldPosition);
    void ShowAttack();

    OwnedList<StartMatchRender> attackScreens;
};
