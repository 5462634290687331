#include "battle/sides/people/views/OverlookedHint.h"

#include "battle/sides/people/People.h"
#include "engine/core/Globals.h"
#include "engine/time/Waits.h"

COMPONENT(OverlookedHint, secondsUntilOverlooked)

namespace {

struct PointingHand {
    Ref<ClipPlayer> clip;
};

} // namespace

void OverlookedHint::Rest() {
    GetNode().SetActive(false);
    GetNode().SetActive(true);
}

void OverlookedHint::RestAll() {
    for (const auto& people : People::Waiting(Side::First))
        if (const auto hint = people->Transform()->GetInChildren<OverlookedHint>())
            hint->Rest();
}

Routine OverlookedHint::Point() {
    // Whoever was collected while a hand pointed at him comes back from the pool with that hand.
    GetNode().Get<ClipPlayer>()->Sample("hint", 0);
    co_await GameSeconds(secondsUntilOverlooked);
    auto& pointing = The<PointingHand>().clip;
    co_await Until([&pointing] { return !pointing || !pointing->IsPlaying(); });
    pointing = GetNode().Get<ClipPlayer>();
    pointing->Play();
}
