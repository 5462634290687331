#include "naval/meta/GameSettingsRender.h"

#include "engine/core/Globals.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"

namespace Tessaron {

GameSettingsRender::GameSettingsRender(const Ref<Node>& pattern) : SettingsWindow(pattern) {
    settings->terms->onClick.Add(*this, [] { The<UrlOpener>().Open(The<Services>().Get("termsOfUseUrl")); });
    settings->policy->onClick.Add(*this,
                                  [] { The<UrlOpener>().Open(The<Services>().Get("privacyPolicyUrl")); });
}

} // namespace Tessaron
