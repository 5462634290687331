#include "app/consent/ConsentWindow.h"

#include "app/consent/UserConsentSettings.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"

COMPONENT(ConsentWindow, header, description, company, companyLogo, secondLogo, terms, privacy, accept)

void ConsentWindow::Init(const UserConsentSettings& settings, const UserConsentLocalization& texts) {
    Localization words; // the window may speak another language than the game
    words.SetLanguage(texts.Language());
    const auto caption = [&](Button& button, const std::string& key) {
        button.GetNode().GetInChildren<Label>()->SetText(words.Get(key));
    };
    header->SetText(words.Get(texts.header));
    description->SetText(greeting = words.Get(texts.description));
    caption(*terms, texts.termsButton);
    caption(*privacy, texts.privacyButton);
    caption(*accept, texts.accept);
    company->SetText(settings.companyName);
    companyLogo->sprite = settings.companyLogo;
    secondLogo->sprite = settings.secondLogo;

    Offer(*terms, The<Services>().Get("termsOfUseUrl"), words.Get(texts.termsInShort));
    Offer(*privacy, The<Services>().Get("privacyPolicyUrl"), words.Get(texts.privacyInShort));
    accept->onClick.Add(*this, [this] { confirmed = true; });
}

void ConsentWindow::Offer(Button& button, const std::string& address, const std::string& inShort) {
    button.onClick.Add(*this, [this, address, inShort] {
        if (address.empty())
            description->SetText(description->Text() == inShort ? greeting : inShort);
        else
            The<UrlOpener>().Open(address);
    });
}
