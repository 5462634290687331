/*
 * Notes when the player last touched something and asks the loop to rest once `seconds` have
 * passed; being enabled, or a pause that begins or ends, starts the count anew as a touch does.
 */
#include "engine/time/RestsUntouched.h"

#include "engine/core/Loop.h"
#include "engine/input/Input.h"
#include "engine/render/Presenter.h"
#include "platform/time/Clock.h"

COMPONENT(RestsUntouched, seconds)

void RestsUntouched::Awake() {
    The<Input>().onEvent.Add(*this, [this](const InputEvent& event) {
        if (event.IsTouch())
            OnEnable();
    });
    // Whoever brings the window back has returned, too.
    The<Loop>().onPause.Add(*this, [this](bool) { OnEnable(); });
}

void RestsUntouched::OnEnable() {
    touchedAt = The<Clock>().Now(Clock::Kind::Unscaled);
}

void RestsUntouched::Update() {
    // A button held down counts as presence, however old its event is.
    if (TheIfAny<Presenter>() && !The<Input>().ButtonHeld() &&
        The<Clock>().Reached(Clock::Kind::Unscaled, touchedAt + seconds))
        The<Loop>().Rest(true);
}
