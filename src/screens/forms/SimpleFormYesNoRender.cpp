#include "screens/forms/SimpleFormYesNoRender.h"

#include "engine/animation/Animator.h"
#include "foundation/ui/forms/Form.h"

COMPONENT(SimpleFormYesNoRenderSettings, btnClose, btnYes, btnNo)

SimpleFormYesNoRender::SimpleFormYesNoRender(const Ref<Node>& pattern, const std::string& canvasName)
    : root(Form::Create(pattern, canvasName)), settings(root->Get<SimpleFormYesNoRenderSettings>()) {
    SetSiblingIndex(15);
    ButtonClose()->onClick.Add(*this, [this] { CloseAndDestroy(); });
}

void SimpleFormYesNoRender::Open() {
    root->Get<Animator>()->SetTrigger("Open");
    isClosing = false;
}

void SimpleFormYesNoRender::Close(std::function<void()> onFinish) {
    if (!root || std::exchange(isClosing, true))
        return;
    root->Get<Animator>()->SetTrigger("Close");
    if (onFinish && !close.IsInvoking())
        close = Timer::In(*this, 1, std::move(onFinish));
}

void SimpleFormYesNoRender::CloseAndDestroy() {
    Close([this] { Destroy(); });
}

void SimpleFormYesNoRender::Destroy() {
    root.reset();
    close.Cancel();
}
