#include "app/dialogue/NextText.h"

#include "app/markers/RegisteredText.h"

COMPONENT(NextText, openDialogue, closeDialogue, seconds, args, text, nextButton, messageFinish)

namespace {

/// So that one tap too many does not skip a line.
constexpr double deafSeconds = 0.2;
constexpr double secondsBetweenLines = 0.3;

} // namespace

void NextText::Start() {
    anim = GetNode().Get<ClipPlayer>();
    Open();
}

void NextText::Open() {
    Timer::In(*this, deafSeconds, [this] { NextButtonInit(); });
    if (!anim)
        return;
    timer.Cancel();
    if (currIndex >= args.size()) {
        nextButton->onClick.Clear();
        return RegisteredText::Registry(messageFinish);
    }
    anim->Play(openDialogue);
    text->AddValue(args[currIndex++], true);
    timer = Timer::In(*this, seconds, [this] { Close(); });
}

void NextText::Close() {
    nextButton->onClick.Clear();
    if (!anim)
        return;
    anim->Play(closeDialogue);
    timer.Cancel();
    timer = Timer::In(*this, secondsBetweenLines, [this] { Open(); });
}

void NextText::NextButtonInit() {
    nextButton->onClick.Replace(*this, [this] { Close(); });
}
