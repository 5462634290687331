/*
 * Remembers the toggle chosen last, even after it goes off, so Chosen also asks whether it is
 * still on.
 */
#include "engine/ui/controls/ToggleGroup.h"

#include "engine/ui/controls/Toggle.h"

COMPONENT(ToggleGroup, allowSwitchOff)

Ref<Toggle> ToggleGroup::Chosen() const {
    return chosen && chosen->IsOn() ? chosen : nullptr;
}

Ref<Toggle> ToggleGroup::Choose(Toggle& toggle) {
    const auto before = std::exchange(chosen, toggle);
    return before == chosen ? nullptr : before;
}
