/*
 * Asks a yes-or-no question and hands the answer to the callback of the latest opening. The two
 * ready-made questions first set the text and the third button, then share the plain `Open`, which
 * itself changes neither.
 */
#include "screens/forms/ReviewRender.h"

COMPONENT(ReviewRenderSettings, text, yes, no, alredy)

namespace {
constexpr int placeOfQuestions = 30;
}

ReviewRender::ReviewRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    SetSiblingIndex(placeOfQuestions);
}

void ReviewRender::Open(OnVote onVote, std::function<void()> onAlredyVoice) {
    // Both buttons hold a copy of this wrapper, so an opening without a callback makes them do
    // nothing instead of calling an empty function.
    const auto vote = [onVote = std::move(onVote)](bool yes) {
        if (onVote)
            onVote(yes);
    };
    settings->yes->onClick.Replace(*this, [vote] { vote(true); });
    settings->no->onClick.Replace(*this, [vote] { vote(false); });
    settings->alredy->onClick.Replace(*this, std::move(onAlredyVoice));
    Screen::Open();
}

void ReviewRender::OpenNiceGame(OnVote onNiceGame) {
    Ask("Review.Quest1", false);
    Open(std::move(onNiceGame));
}

void ReviewRender::OpenVoiceGame(OnVote onVoiceGame, std::function<void()> onAlredyVoice) {
    Ask("Review.Quest2", true);
    Open(std::move(onVoiceGame), std::move(onAlredyVoice));
}

void ReviewRender::Destroy(double gameSeconds) {
    Timer::In(*this, gameSeconds, [this] { Destroy(); });
}

void ReviewRender::Ask(const std::string& key, bool offersAlredy) {
    // Set anew for each ready-made question, in case the order of the siblings has changed since
    // the last.
    SetSiblingIndex(placeOfQuestions);
    settings->text->SetKey(key);
    settings->alredy->GetNode().SetActive(offersAlredy);
}
