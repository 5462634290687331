#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"

class GPDRSettings : public Component {
public:
    Required<Button> policy;

    void Fields(FieldVisitor& v) override;
};

/// A plain privacy notice, the screen "PrivacyNotice". The start asks through `app/consent` instead.
class GPDRRender : public ScreenOf<GPDRSettings> {
public:
    bool isAgree = false;

    explicit GPDRRender(const Ref<Node>& pattern);

    /// Notes the agreement, and destroys the window.
    void Close();
    void Dismiss() override { Close(); }
    /// Opens the address "privacyPolicyUrl" of the services in the browser.
    static void OpenPolicy();
};
