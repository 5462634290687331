/*
 * Answers clicks and toggles with a sound and a vibration. Each component hooks itself to its
 * control in Start, and both go through SoundFeedback::Play, which keeps the sound so that
 * OnDestroy can stop it.
 */
#include "foundation/spare/ui/SoundFeedback.h"

#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "platform/device/Vibrator.h"

REGISTER_COMPONENT(SoundButton);
COMPONENT_AFTER(SoundToggle, SoundFeedback, nameAudioItemOff)

void SoundFeedback::Fields(FieldVisitor& v) {
    v("nameAudioItem", nameAudioItem);
}

void SoundFeedback::Play(const std::string& name) {
    // There is room for one sound, so OnDestroy stops the latest.
    instanceSource = The<Sounds>().Play(name);
    The<Vibrator>().OneShot(20, 250);
}

// Needs a Button on the same node.
void SoundButton::Start() {
    GetNode().Get<Button>()->onClick.Add(*this, [this] { Play(nameAudioItem); });
}

void SoundToggle::Start() {
    // The `||` binds before the `?`, so the first name is played when switching on, and also when
    // switching off without a second name.
    GetNode().Get<Toggle>()->onValueChanged.Add(
        *this, [this](bool on) { Play(on || nameAudioItemOff.empty() ? nameAudioItem : nameAudioItemOff); });
}
