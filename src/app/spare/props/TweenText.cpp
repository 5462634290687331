/*
 * Waits for the delay, then raises a number by speed times elapsed seconds and writes it to the
 * label until the target is reached.
 */
#include "app/spare/props/TweenText.h"

#include "engine/scene/Node.h"
#include "engine/text/Wording.h"

COMPONENT(TweenText, delay, from, to, speed)
REGISTER_COMPONENT(TweenWidth);

void TweenText::Start() {
    text = GetNode().Get<Wording>();
    current = static_cast<float>(from);
}

void TweenText::Update() {
    const float seconds = The<Clock>().Delta();
    if (delay > 0) {
        delay -= seconds;
    } else if (current < static_cast<float>(to)) {
        current += speed * seconds;
        // Cut, not rounded: 99.9 still shows as 99%.
        text->SetText(Strings::Format("{0}%", Math::Truncate(current)));
    }
}
