/*
 * Makes a button's four effects once, from settings that must all be there.
 */
#include "foundation/effects/components/EffectButton.h"

#include "engine/data/DataFolder.h"

namespace Effects {

COMPONENT(Button, normal, over, press, disable)

void Button::Check() const {
    // `Start` uses all four without asking, so a missing one is refused here.
    if (!normal || !over || !press || !disable)
        throw DataError("expected all of normal, over, press and disable");
}

void Button::Start() {
    normalEffect = normal->CreateEffect();
    overEffect = over->CreateEffect();
    pressEffect = press->CreateEffect();
    disableEffect = disable->CreateEffect();
}

} // namespace Effects
