#pragma once

#include "engine/paint/Backdrop.h"
#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"

struct UserConsentLocalization;
struct UserConsentSettings;

/// The window that asks the player to accept the terms. It has no way out but to accept.
class ConsentWindow : public Component {
public:
    Ref<Label> header, description, company;
    Ref<Image> companyLogo, secondLogo;
    Ref<Button> terms, privacy, accept;
    Ref<Backdrop> backdrop;
    /// The size of the type in the languages that need more room.
    float tightScale = 0.88f;

    void Fields(FieldVisitor& v) override;

    /// From the settings it opens on the terms: that player needs no welcome.
    void Init(const UserConsentSettings& settings, const UserConsentLocalization& texts, bool fromSettings);

private:
    struct Page {
        std::string title, text;
    };

    void FitType(const UserConsentLocalization& texts);
    /// Without an address, the button turns to the short form, or back to the first page.
    void Offer(Button& button, const std::string& link, const Page& inShort);
    void Show(const Page& page);

    Page firstPage;
};
