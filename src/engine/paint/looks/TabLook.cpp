/*
 * LateUpdate eases one height from 0 to 1, and the tab's width and the poses of its children all
 * follow from it, so they move in step. PoseOf reads the height without changing it. A refused
 * toggle starts the moment that OwnPose shows as a shake.
 */
#include "engine/paint/looks/TabLook.h"

#include "engine/data/ColorNames.h"
#include "engine/ui/controls/Toggle.h"

COMPONENT(TabLook, block, icon, divider, label)

namespace {

constexpr float seconds = 0.2f;
// Of the chosen tab against the others.
constexpr float wider = 0.51f, largerIcon = 0.31f, largerLabel = 0.24f;
constexpr float blockRise = 60, iconRise = 35, labelRise = 12;

} // namespace

void TabLook::Awake() {
    GetNode().Get<Toggle>()->onRefused.Add(*this, [this] { refusal.Happen(); });
}

void TabLook::LateUpdate() {
    const bool chosen = GetNode().Get<Toggle>()->IsOn();
    height = rise.Follow(chosen, seconds, Ease::BackOut);
    // At rest a chosen tab grows by 1.51 against 1 for the others.
    GetRect().SetGrow(1 + wider * height);
    label->SetOutlined(chosen);
}

Pose TabLook::PoseOf(const Node& child) {
    const auto toggle = GetNode().Get<Toggle>();
    // Moves and sizes use the raw height, which BackOut carries past 1 for a while; alphas and
    // colours need it clamped.
    const float shown = Math::Clamp01(height), dimmed = toggle->IsInteractable() ? 1 : 0.4f;
    if (&child == block.Get())
        return {.shift = {0, (1 - height) * blockRise}, .alpha = shown};
    if (&child == divider.Get())
        return {.alpha = 1 - shown};
    if (&child == icon.Get()) {
        const float touched = toggle->State() == ControlState::Pressed   ? -0.06f
                              : toggle->State() == ControlState::Hovered ? 0.05f
                                                                         : 0;
        return {{0, -height * iconRise}, 1 + height * largerIcon + touched, dimmed};
    }
    if (&child == &label->GetNode())
        return {{0, -height * labelRise},
                1 + height * largerLabel,
                dimmed,
                Color::Lerp(Colors::mutedTint, Color(), shown)};
    // Whatever else hangs on the tab rides up with the icon.
    return {.shift = {0, -height * iconRise}};
}
