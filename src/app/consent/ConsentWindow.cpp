/*
 * Fills the consent window with texts, logos and links, and lets its two link buttons either open
 * an address or swap the page on show. Init() is meant to run once per window: a second call would
 * add the click handlers again and, in a language with tight type, shrink 0.88 of the size to
 * about 0.77.
 */
#include "app/consent/ConsentWindow.h"

#include "app/consent/UserConsentSettings.h"
#include "platform/device/Device.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"

COMPONENT(ConsentWindow, header, description, company, companyLogo, secondLogo, terms, privacy, accept,
          backdrop, tightScale)

namespace {

Ref<Label> CaptionOf(const Button& button) {
    return button.GetNode().GetInChildren<Label>();
}

} // namespace

void ConsentWindow::Init(const UserConsentSettings& settings, const UserConsentLocalization& texts,
                         bool fromSettings) {
    Localization words; // the window may speak another language than the game
    words.SetLanguage(texts.Language());
    // Serves both as the first page from the settings and as the short form behind the terms
    // button.
    const Page termsPage{words.Get(texts.termsButton), words.Get(texts.termsInShort)};
    firstPage = fromSettings ? termsPage : Page{words.Get(texts.header), words.Get(texts.description)};
    Show(firstPage);
    FitType(texts);
    company->SetText(settings.companyName);
    companyLogo->sprite = settings.companyLogo;
    secondLogo->sprite = settings.secondLogo;

    const bool ios = The<Device>().platform == PlatformKind::IOS;
    Offer(*terms, ios ? settings.termsLinkIos : settings.termsLink, termsPage);
    Offer(*privacy, ios ? settings.privacyLinkIos : settings.privacyLink,
          {words.Get(texts.privacyButton), words.Get(texts.privacyInShort)});
    CaptionOf(*accept)->SetText(words.Get(texts.accept));
}

void ConsentWindow::FitType(const UserConsentLocalization& texts) {
    // The company's name is not in this list and keeps its size and outline.
    for (const auto& label :
         {header, description, CaptionOf(*terms), CaptionOf(*privacy), CaptionOf(*accept)}) {
        // The small marks over and under their letters would drown in an outline.
        if (texts.NeedsHindiGlyphs() || texts.NeedsThaiGlyphs())
            label->SetOutlined(false);
        if (texts.NeedsOverflowHandling())
            label->SetFontSize(label->FontSize() * tightScale);
    }
}

void ConsentWindow::Offer(Button& button, const std::string& link, const Page& inShort) {
    CaptionOf(button)->SetText(inShort.title);
    // The address is looked up now, not at the click.
    button.onClick.Add(*this, [this, address = The<Services>().Get(link), inShort] {
        // The text on show tells which page is open. From the settings the terms are the first
        // page, so pressing their button there shows them again, while the privacy button goes
        // back and forth.
        if (address.empty())
            Show(description->Text() == inShort.text ? firstPage : inShort);
        else
            The<UrlOpener>().Open(address);
    });
}

void ConsentWindow::Show(const Page& page) {
    header->SetText(page.title);
    description->SetText(page.text);
}
