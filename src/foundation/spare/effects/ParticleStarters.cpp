/*
 * One component moves its particles ahead once, on start; the other replays them through a timer
 * that sets its own successor.
 */
#include "foundation/spare/effects/ParticleStarters.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/scene/Node.h"

COMPONENT(ParticleRewind, startTime, withChildren, restart)
COMPONENT(ParticleIntervalPlay, minInterval, maxInterval)

void ParticleRewind::Start() {
    const auto system = GetNode().Get<ParticleSystem>();
    system->Simulate(startTime, withChildren, restart);
    system->SetTime(startTime);
    // Comes last, so that the run goes on from the moment just simulated.
    system->Play(withChildren);
}

void ParticleIntervalPlay::PlayLater() {
    // A new wait is drawn for each round, and equal limits give a steady beat.
    Timer::In(*this, The<Random>().Range(minInterval, maxInterval), [this] {
        GetNode().Get<ParticleSystem>()->Play();
        PlayLater();
    });
}
