#pragma once

#include "screens/forms/ReviewRender.h"

using RateGamePanelSettings = ReviewRenderSettings;

/// The question for a rating. It takes one answer, and while it is open no tap reaches the world.
class RateGamePanel : public ReviewRender {
public:
    using ReviewRender::ReviewRender;

    void Open(OnVote onVote, std::function<void()> onAlredyVoice);
    void Close();
    void Dismiss() override { Close(); }

private:
    void AllowAnswers(bool allowed);
};
