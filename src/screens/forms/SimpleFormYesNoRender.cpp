#include "screens/forms/SimpleFormYesNoRender.h"

COMPONENT(SimpleFormYesNoRenderSettings, btnClose, btnYes, btnNo)

SimpleFormYesNoRender::SimpleFormYesNoRender(const Ref<Node>& pattern, const std::string& canvasName)
    : ScreenOf(pattern, canvasName) {
    SetSiblingIndex(15);
    if (ButtonClose())
        ButtonClose()->onClick.Add(*this, [this] { CloseAndDestroy(); });
}
