/*
 * Shows one lesson tip at a time, found by its key, and closes it with an animation before
 * destroying it.
 */
#include "battle/mode/lessons/FightTutorialRender.h"

#include "engine/animation/Animator.h"

COMPONENT(TutorialTipSettings, key, tip)
COMPONENT(FightTutorialRenderSettings, tips)

void FightTutorialRender::CreateTip(const std::string& key) {
    const auto* found = FindIf(settings->tips, [&](const auto& each) { return each && each->key == key; });
    if (!found)
        return;
    tip = *found;
    tip->GetNode().SetActive(true);
}

void FightTutorialRender::DestroyTip(std::function<void()> onDestroy) {
    // With no tip to close, the callback runs at once, so the caller can go on either way.
    if (!tip)
        return onDestroy();
    tip->closing = true;
    tip->GetNode().Get<Animator>()->SetTrigger("Close");
    // A second call starts the wait anew, and only its own callback will run.
    removal.Cancel();
    removal = Timer::In(*this, closeSeconds, [this, onDestroy] {
        if (tip)
            tip->GetNode().Destroy();
        onDestroy();
    });
}
