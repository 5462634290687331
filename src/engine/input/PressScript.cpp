#include "engine/input/PressScript.h"

#include "engine/input/Input.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/overlay/Overlay.h"
#include "engine/time/Waits.h"

PressScript::PressScript(const std::vector<std::string>& captions)
    : remaining(captions.begin(), captions.end()), task(StartTask(PressAll())) {}

Routine PressScript::PressAll() {
    while (!remaining.empty()) {
        if (const auto found = ScriptedFinger::Find(remaining.front())) {
            // Only what the control has felt counts: it may be moving, or be covered in the next frame.
            found->control->onUsed.Add(*this, [this] { remaining.pop_front(); });
            ScriptedFinger::Down(found->pixel);
            ScriptedFinger::Up(found->pixel);
            co_await Until([] { return The<Input>().IsIdle(); });
            if (found->control)
                found->control->onUsed.RemoveAllOf(*this);
        } else if (auto* overlay = TheIfAny<Overlay>(); overlay && overlay->Press(remaining.front())) {
            co_await NextFrame(); // its panel answers then
            remaining.pop_front();
        }
        co_await NextFrame();
    }
}
