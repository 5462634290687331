/*
 * Runs the call to arms as a single routine, started by a tap, that halts the citizens, waits,
 * frees them and then taps the castle.
 */
#include "settlement/people/CitizenPauseAndMark.h"

#include "engine/core/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "foundation/sound/SoundPlayer.h"
#include "progression/production/WorldTap.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/UnitSpawner.h"

namespace {

constexpr int castleTapsPerCall = 20;

} // namespace

COMPONENT(CitizenPauseAndMark, markTemplate, nameItem, castle, timeMarkerAndPauses)

void CitizenPauseAndMark::Awake() {
    if (const auto tap = GetNode().Get<WorldTap>())
        tap->onTap.Add(*this, [this] { ShowMark(); });
}

void CitizenPauseAndMark::PauseAllCitizens(float duration) {
    // A second routine would free citizens whom the first still holds.
    if (!call || call->Finished())
        call = Run(CallToArms(duration));
}

Routine CitizenPauseAndMark::CallToArms(float duration) {
    const auto citizens = UnitSpawner::Instance()->Citizens();
    std::vector<OwnNode> spawnedMarks;
    for (const auto& citizen : citizens) {
        if (!citizen->IsLive())
            continue;
        // With ten living citizens the last one stops after about a second, and duration counts
        // only from then.
        co_await GameSeconds(0.1);
        citizen->Agent().isStopped = true;
        if (markTemplate) {
            spawnedMarks.emplace_back(Instantiate(markTemplate, citizen->GetNode()))
                ->SetLocalPosition({0, 0.1f, 0});
            SoundPlayer::PlaySound(nameItem);
        }
    }
    co_await GameSeconds(duration);
    spawnedMarks.clear();
    for (const auto& citizen : citizens)
        citizen->Agent().isStopped = false;

    // A turn is used up even while the castle refuses, so this ends after 20 turns, in 3 to 6
    // seconds.
    for (int tap = 0; castle && tap < castleTapsPerCall; ++tap) {
        if (!castle->IsRefusing())
            castle->OnTapNoDrag();
        co_await GameSeconds(The<Random>().Range(0.15f, 0.3f));
    }
}
