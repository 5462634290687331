/*
 * Binds the buttons of a yes-or-no window and gives it its place among its siblings.
 */
#include "screens/forms/SimpleFormYesNoRender.h"

COMPONENT(SimpleFormYesNoRenderSettings, btnYes, btnNo)

SimpleFormYesNoRender::SimpleFormYesNoRender(const Ref<Node>& pattern, const std::string& canvasName)
    : ScreenOf(pattern, canvasName) {
    SetSiblingIndex(15);
}
