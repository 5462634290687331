#pragma once

#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"

namespace Tessaron {

class AttackRenderSettings : public Component {
public:
    Required<Label> namePlayer1, namePlayer2;
    Required<Button> cancel;

    void Fields(FieldVisitor& v) override;
};

/// The two captains face each other for a moment, in which the player may still call the attack off.
class AttackRender : public ScreenOf<AttackRenderSettings> {
public:
    explicit AttackRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {}

    /// `attack` is called after a second and a half even if the window has closed; only its end stops that.
    void Open(std::function<void()> cancel, std::function<void()> attack, const std::string& name1,
              const std::string& name2);

private:
    Timer onDelayShow;
};

} // namespace Tessaron
