/*
 * Shows lines in a cycle: Open starts a countdown, Close ends it and sets the timer for the next
 * Open. A press and the end of the reading time both lead to Close. The index moves on at opening,
 * so after the last line the next Open finishes instead.
 */
#include "app/dialogue/NextText.h"

#include "app/markers/RegisteredText.h"

COMPONENT(NextText, openDialogue, closeDialogue, seconds, args, text, nextButton, messageFinish)

namespace {

/// So that one tap too many does not skip a line.
constexpr double deafSeconds = 0.2;
constexpr double secondsBetweenLines = 0.3, secondsBetweenLooks = 0.1;

} // namespace

void NextText::Begin() {
    Stop();
    anim = GetNode().Get<ClipPlayer>();
    currIndex = 0;
    Open();
}

void NextText::Stop() {
    reading.reset();
    pause.Cancel();
    deafness.Cancel();
    if (nextButton)
        nextButton->onClick.RemoveAllOf(*this);
}

void NextText::Open() {
    deafness = Timer::In(*this, deafSeconds, [this] { NextButtonInit(); });
    if (!anim)
        return;
    pause.Cancel();
    if (currIndex >= args.size()) {
        nextButton->onClick.Clear();
        if (!messageFinish.empty())
            RegisteredText::Registry(messageFinish);
        return onFinish.Raise();
    }
    anim->Play(openDialogue);
    text->AddValue(args[currIndex++], true);
    reading = StartTask(CloseOnceRead());
}

Routine NextText::CloseOnceRead() {
    // Time runs down only while CanBeRead holds; 2 seconds take about twenty looks.
    for (double left = seconds; left > 0; co_await GameSeconds(secondsBetweenLooks))
        if (CanBeRead())
            left -= secondsBetweenLooks;
    Close();
}

void NextText::Close() {
    // Stops a second press during the pause from closing again.
    nextButton->onClick.Clear();
    if (!anim)
        return;
    anim->Play(closeDialogue);
    // After a press the old countdown would otherwise close the next line early.
    reading.reset();
    pause = Timer::In(*this, secondsBetweenLines, [this] { Open(); });
}

void NextText::NextButtonInit() {
    nextButton->onClick.Replace(*this, [this] { Close(); });
}
