/*
 * Wires the two buttons of a panel to two events, so that callers subscribe to the screen and not
 * to its controls.
 */
#include "screens/forms/EntersSocialRender.h"

COMPONENT(EntersSocialRenderSettings, gameServices, socialNetwork)

EntersSocialRender::EntersSocialRender(const Ref<Node>& pattern, const Ref<Node>& parent)
    : ScreenOf(pattern, parent) {
    settings->gameServices->onClick.Add(*this, [this] { onGameServices.Raise(); });
    settings->socialNetwork->onClick.Add(*this, [this] { onSocialNetwork.Raise(); });
}
