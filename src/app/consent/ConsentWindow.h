#pragma once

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

    void Fields(FieldVisitor& v) override;

    void Init(const UserConsentSettings& settings, const UserConsentLocalization& texts);
    bool Confirmed() const { return confirmed; }

private:
    /// Without an address, the button puts the short form in place of the description, or takes it away
    /// again.
    void Offer(Button& button, const std::string& address, const std::string& inShort);

    std::string greeting;
    bool confirmed = false;
};
