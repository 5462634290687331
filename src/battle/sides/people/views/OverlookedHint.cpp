#include "battle/sides/people/views/OverlookedHint.h"

#include "engine/core/Globals.h"
#include "engine/time/Waits.h"

COMPONENT(OverlookedHint, secondsUntilOverlooked)

namespace {

struct PointingHand {
    Ref<ClipPlayer> clip;
};

} // namespace

Routine OverlookedHint::Point() {
    co_await GameSeconds(secondsUntilOverlooked);
    auto& pointing = The<PointingHand>().clip;
    co_await Until([&pointing] { return !pointing || !pointing->IsPlaying(); });
    pointing = GetNode().Get<ClipPlayer>();
    pointing->Play();
}
