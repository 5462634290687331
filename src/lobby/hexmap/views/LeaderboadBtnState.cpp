/*
 * Switches the trophy between its locked and unlocked looks and answers taps according to
 * currentState. SetState sets that state; OnClick reads it to pick the object that jumps, the
 * sound and the value raised to listeners, and sends a locked tap through Refuse.
 */
#include "lobby/hexmap/views/LeaderboadBtnState.h"

#include "engine/text/Localization.h"
#include "engine/tweens/Tween.h"
#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"

namespace Orvik::Hexmap {

namespace {

constexpr double secondsOfTrophyRefusal = 3;

std::string OrdinalSuffix(int number) {
    // A tens digit of 1 overrides the last digit, for 11th to 13th: 112 % 100 / 10 is 1, so "th",
    // while 22 keeps its 2, so "nd".
    const int last = number % 100 / 10 == 1 ? 0 : number % 10;
    return last == 1 ? "st" : last == 2 ? "nd" : last == 3 ? "rd" : "th";
}

/// The suffixes are English; other languages get the sign for a number.
std::string PlaceText(int place) {
    const auto digits = std::to_string(place);
    return The<Localization>().Language() == "English" ? digits + OrdinalSuffix(place) : "#" + digits;
}

} // namespace

COMPONENT(LeaderboadBtnState, currentState, lockedObject, infoLocked, unlockedObject, infoUnlocked,
          leaderboardText, refusal)

void LeaderboadBtnState::OnClick(const PointerEvent&) {
    const auto shown = currentState == State::Unlocked ? unlockedObject : lockedObject;
    if (!shown)
        return;
    Log::Info("Клик по активному объекту: " + shown->name);
    Tween::PunchScale(shown, Vec3(0.15f, -0.25f, 0.15f), 0.35f, 8, 0.6f);
    SoundPlayer::PlaySound(currentState == State::Unlocked ? "click" : "refused");
    if (currentState == State::Locked)
        Refuse();
    onClick.Raise(currentState);
}

void LeaderboadBtnState::Refuse() {
    // Taps while it shows start no further timer, so a tap after 2 seconds still leaves it to
    // vanish after 3.
    if (!refusal || refusal->ActiveSelf())
        return;
    refusal->SetActive(true);
    Timer::In(*this, secondsOfTrophyRefusal, [this] { refusal->SetActive(false); });
}

void LeaderboadBtnState::SetState(State newState, std::optional<int> playerPosition) {
    currentState = newState;
    // The parts are switched only when both main objects are set; the state and the place change
    // regardless.
    if (lockedObject && unlockedObject)
        for (const auto& [part, state] : {std::pair{lockedObject, State::Locked},
                                          {infoLocked, State::Locked},
                                          {unlockedObject, State::Unlocked},
                                          {infoUnlocked, State::Unlocked}})
            if (part)
                part->SetActive(state == newState);
    if (leaderboardText && playerPosition)
        leaderboardText->SetText(PlaceText(*playerPosition));
}

} // namespace Orvik::Hexmap
