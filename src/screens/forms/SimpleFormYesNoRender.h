#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"

class SimpleFormYesNoRenderSettings : public Component {
public:
    Ref<Button> btnYes, btnNo;

    void Fields(FieldVisitor& v) override;
};

/// A question in a window. Its cross closes it; what yes and no do is for the caller to say.
class SimpleFormYesNoRender : public ScreenOf<SimpleFormYesNoRenderSettings> {
public:
    SimpleFormYesNoRender(const Ref<Node>& pattern, const std::string& canvasName);

    Ref<Button> ButtonYes() const { return settings->btnYes; }
    Ref<Button> ButtonNo() const { return settings->btnNo; }

    /// Calls back a second later. Does nothing while it is closing already.
    void Close(std::function<void()> onFinish = {}) { CloseThen(1, std::move(onFinish)); }
};
