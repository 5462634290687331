#pragma once

#include "engine/paint/Sprites.h"
#include "engine/scene/Node.h"
#include "engine/text/Localization.h"

enum class ConsentStepKind { GdprStep, CmpStep, AttStep, PrewarmedAttStep };

/// How the player is asked.
struct UserConsentSettings {
    static constexpr const char* file = "tables/UserConsentSettings.json";

    std::string rulesetId;
    /// The names under which the `Services` keep the addresses.
    std::string termsLink, privacyLink, termsLinkIos, privacyLinkIos;
    std::string companyName;
    SpriteName companyLogo, secondLogo;
    Ref<Node> window;
    std::vector<ConsentStepKind> steps;

    FIELDS(rulesetId, termsLink, privacyLink, termsLinkIos, privacyLinkIos, companyName, companyLogo,
           secondLogo, window, steps)
};

/// Which texts the consent window shows, and in which language.
struct UserConsentLocalization {
    static constexpr const char* file = "tables/UserConsentLocalization.json";

    NameIn<Localization> header, description, termsButton, privacyButton, accept;
    /// Shown in the window where there is no page to open.
    NameIn<Localization> termsInShort, privacyInShort;
    /// The codes of the languages whose captions are too long for the usual type.
    std::vector<std::string> overflowing;

    FIELDS(header, description, termsButton, privacyButton, accept, termsInShort, privacyInShort, overflowing)

    /// Until this is called with a known code, the language is that of the game.
    void SetLanguage(const std::string& code);
    std::string Language() const;
    std::string IsoCode() const { return The<Localization>().CodeOf(Language()); }
    bool NeedsHindiGlyphs() const { return IsoCode() == "hi"; }
    bool NeedsThaiGlyphs() const { return IsoCode() == "th"; }
    bool NeedsOverflowHandling() const { return std::ranges::count(overflowing, IsoCode()) > 0; }

    std::string chosen;
};
