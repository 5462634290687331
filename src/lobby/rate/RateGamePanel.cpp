/*
 * Puts the rating question through the review dialog and takes one answer. Opening blocks clicks
 * on the 3D world and frees the buttons, an answer locks them before its callback runs, and
 * closing lifts the block.
 */
#include "lobby/rate/RateGamePanel.h"

#include "screens/blockers/ClickBlockers.h"

namespace {
constexpr auto rateBlocker = "rate";
}

void RateGamePanel::Open(OnVote onVote, std::function<void()> onAlredyVoice) {
    ClickBlockers::EnableBlockClick3D(rateBlocker);
    // The answer to an earlier opening has left the buttons locked, so each opening has to free
    // them.
    AllowAnswers(true);
    settings->alredy->GetNode().SetActive(true);
    ReviewRender::Open(
        [this, onVote](bool yes) {
            AllowAnswers(false);
            if (onVote)
                onVote(yes);
        },
        [this, onAlredyVoice] {
            AllowAnswers(false);
            if (onAlredyVoice)
                onAlredyVoice();
        });
}

void RateGamePanel::Close() {
    ReviewRender::Close();
    ClickBlockers::DisableBlockClick3D(rateBlocker);
}

void RateGamePanel::AllowAnswers(bool allowed) {
    settings->yes->interactable = settings->no->interactable = settings->alredy->interactable = allowed;
}
