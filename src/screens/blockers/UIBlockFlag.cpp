/*
 * Notes in each update whether the pointer is over a button, for anyone to ask.
 */
#include "screens/blockers/UIBlockFlag.h"

#include "engine/input/PointerRouter.h"

REGISTER_COMPONENT(UIBlockFlag);

namespace {

struct PointerOverButton {
    bool value = false;
};

} // namespace

bool UIBlockFlag::Block3DClick() {
    return The<PointerOverButton>().value;
}

void UIBlockFlag::Update() {
    The<PointerOverButton>().value = The<PointerRouter>().IsOverButton();
}

void UIBlockFlag::OnDisable() {
    // Without this the last answer would stand, as no update follows to renew it.
    if (auto* flag = TheIfAny<PointerOverButton>())
        flag->value = false;
}
