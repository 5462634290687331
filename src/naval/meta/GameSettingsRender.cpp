/*
 * Lists the languages that have a text for "Sea.Motto", and ties the two privacy buttons of the
 * settings window to the addresses that the services hold.
 */
#include "naval/meta/GameSettingsRender.h"

#include "engine/core/Globals.h"
#include "engine/text/Localization.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"

namespace Tessaron {

std::vector<std::string> LanguagesAtSea() {
    return The<Localization>().LanguagesWith("Sea.Motto");
}

GameSettingsRender::GameSettingsRender(const Ref<Node>& pattern) : SettingsWindow(pattern) {
    // Both calls stand before the `||` below: inside it, a first true would leave the second
    // button without its link.
    const bool hasTerms = Link(*settings->terms, "termsOfUseUrl"),
               hasPolicy = Link(*settings->policy, "privacyPolicyUrl");
    settings->terms->GetNode().Parent()->SetActive(hasTerms || hasPolicy);
}

bool GameSettingsRender::Link(Button& button, const std::string& service) {
    const auto address = The<Services>().Get(service);
    button.GetNode().SetActive(!address.empty());
    // The lambda keeps the address read here, so a later change in `Services` does not reach this
    // window.
    button.onClick.Add(*this, [address] { The<UrlOpener>().Open(address); });
    return !address.empty();
}

} // namespace Tessaron
