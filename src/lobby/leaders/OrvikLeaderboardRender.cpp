/*
 * Adds its own climb settings to the base leaderboard, and ties a block on clicks in the 3D world
 * to showing and hiding it.
 */
#include "lobby/leaders/OrvikLeaderboardRender.h"

#include "screens/blockers/ClickBlockers.h"

namespace {
constexpr auto boardBlocker = "leaderboard";
}

OrvikLeaderboardRender::OrvikLeaderboardRender(const Ref<Node>& standing) : LeaderboardRender(standing) {
    ClimbAtOnce();
}

OrvikLeaderboardRender::OrvikLeaderboardRender(const Ref<Node>& pattern, std::string_view canvasName)
    : LeaderboardRender(pattern, canvasName) {
    ClimbAtOnce();
}

// Each constructor calls this after the base one has run, so these values replace what the base
// has set.
void OrvikLeaderboardRender::ClimbAtOnce() {
    climbDelay = 0.5f;
    hidesBoardAfterClimb = true;
}

void OrvikLeaderboardRender::Show() {
    LeaderboardRender::Show();
    ClickBlockers::EnableBlockClick3D(boardBlocker);
}

void OrvikLeaderboardRender::Hide() {
    LeaderboardRender::Hide();
    // Must name the same blocker as Show, or the block would outlast the board.
    ClickBlockers::DisableBlockClick3D(boardBlocker);
}
