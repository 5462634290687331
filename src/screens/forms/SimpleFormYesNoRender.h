#pragma once

#include "engine/scene/OwnNode.h"
#include "engine/ui/controls/Button.h"

class SimpleFormYesNoRenderSettings : public Component {
public:
    Ref<Button> btnClose, btnYes, btnNo;

    void Fields(FieldVisitor& v) override;
};

/// A question in a window. Its cross closes it; what yes and no do is for the caller to say.
class SimpleFormYesNoRender : public Tracked {
public:
    /// From the start of a closing until the next opening.
    bool isClosing = false;

    SimpleFormYesNoRender(const Ref<Node>& pattern, const std::string& canvasName);

    Ref<Button> ButtonYes() const { return settings->btnYes; }
    Ref<Button> ButtonNo() const { return settings->btnNo; }
    Ref<Button> ButtonClose() const { return settings->btnClose; }

    void Show() { root->SetActive(true); }
    void SetSiblingIndex(int index) { root->SetSiblingIndex(index); }
    void Open();
    /// Calls back a second later. Does nothing while it is closing already.
    void Close(std::function<void()> onFinish = {});
    void CloseAndDestroy();
    void Destroy();

private:
    OwnNode root;
    Ref<SimpleFormYesNoRenderSettings> settings;
    Timer close;
};
