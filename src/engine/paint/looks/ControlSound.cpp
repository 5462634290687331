/*
 * Subscribes to the control's two events on waking and plays a sound for each.
 */
#include "engine/paint/looks/ControlSound.h"

#include "engine/sound/Sounds.h"
#include "engine/ui/controls/Toggle.h"

COMPONENT(ControlSound, sound, offSound, refusedSound)

void ControlSound::Awake() {
    const auto control = GetNode().Get<Control>();
    control->onUsed.Add(*this, [this] {
        const auto toggle = GetNode().Get<Toggle>();
        // A toggle that is still on here is about to go off. Without an offSound it plays the
        // usual one.
        The<Sounds>().Play(toggle && toggle->IsOn() && !offSound.empty() ? offSound : sound);
    });
    control->onRefused.Add(*this, [this] { The<Sounds>().Play(refusedSound); });
}
