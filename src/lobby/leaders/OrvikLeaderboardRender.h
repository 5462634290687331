#pragma once

#include "screens/leaders/LeaderboardRender.h"

/// The leaderboard of the map page. A climb shows at once, and while it is up no tap reaches the world.
class OrvikLeaderboardRender : public LeaderboardRender {
public:
    /// Takes over a panel that stands in a page.
    explicit OrvikLeaderboardRender(const Ref<Node>& standing);
    OrvikLeaderboardRender(const Ref<Node>& pattern, std::string_view canvasName);

    void Show();
    void Hide();
    void Dismiss() override { Hide(); }

private:
    void ClimbAtOnce();
};
