#pragma once

#include "engine/overlay/DebugPanel.h"
#include "screens/leaders/LeaderboardRender.h"

/// Fills a leaderboard with the rows of its scene, and opens a versus screen. Which two screens those are, a
/// derived bench says.
class LeaderboardBench : public DebugPanel {
public:
    struct Row : LeaderboardRender::Row {
        FIELDS(idUser, position, score, namePlayer, isFriend)
    };

    Required<Node> templateLeaderboard, templateAttackScreen;
    Row player;
    std::vector<Row> rowsTest;
    /// A derived bench makes it when it starts.
    Owned<LeaderboardRender> render;

    void Fields(FieldVisitor& v) override;
    void OnOverlay(Overlay& overlay) override;

protected:
    /// Further buttons, which follow the first.
    virtual void PanelButtons(Overlay&) {}
    virtual void ShowAttack(std::function<void()> cancel, std::function<void()> attack) = 0;

private:
    void Fill(int oldPosition);
};
