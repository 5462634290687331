/*
 * Notes agreement before destroying the window, on a dismissal too, and looks up the policy's
 * address only when its button is pressed.
 */
#include "screens/privacy/GPDRRender.h"

#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"

COMPONENT(GPDRSettings, policy)

GPDRRender::GPDRRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    settings->policy->onClick.Add(*this, OpenPolicy);
}

void GPDRRender::Close() {
    isAgree = true;
    Destroy();
}

void GPDRRender::OpenPolicy() {
    The<UrlOpener>().Open(The<Services>().Get("privacyPolicyUrl"));
}
