/*
 * Switches the pause screen on or off, and fires "Hide" each time to fold its menu.
 */
#include "screens/battle/PauseBattleRender.h"

COMPONENT(PauseBattleRenderSetiings, pause, continuesPlay, capitulation)

PauseBattleRender::PauseBattleRender(const Ref<Node>& pattern) : ScreenOf(pattern, "CanvasUnscale") {
    Trigger("Hide");
}

void PauseBattleRender::SetShown(bool shown) {
    root->SetActive(shown);
    Trigger("Hide");
}
