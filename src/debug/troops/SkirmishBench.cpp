/*
 * Stages a fight between two armies of the same make-up and reports it. `Hold` musters both sides,
 * brings up waves until the fight is over and prints the result, while `ThrowFlames` runs beside
 * it and strikes a random living squad. Both share `fight`, which is null between two rounds.
 */
#include "debug/troops/SkirmishBench.h"

#include "debug/OrQuit.h"
#include "engine/animation/Stepped.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "foundation/impact/ReceiveImpact.h"

#include <fmt/format.h>

COMPONENT(SkirmishBench, field, kinds, squadsPerLane, secondsBetweenWaves, secondsBetweenFlames, flameDamage)

void SkirmishBench::Start() {
    // A fight cut short by quitting is still printed; after a reported one `began` is empty, and
    // this call does nothing.
    The<Loop>().onQuit.Add(*this, [this] { Report(); });
    Run(OrQuit(Hold()));
    if (secondsBetweenFlames > 0)
        Run(ThrowFlames());
}

Routine SkirmishBench::Hold() {
    for (;;) {
        fight = Make<Skirmish>(field, SourceTroopsData::Standard());
        Muster(Side::First);
        Muster(Side::Second);

        began = The<Clock>().Now(Clock::Kind::Game);
        for (fight->Reinforce(); !fight->IsOver(); fight->Reinforce()) {
            const float nextWave = The<Clock>().Time() + secondsBetweenWaves;
            // The end of the fight cuts the wait short, so the measured duration does not run on
            // to the next wave.
            co_await Until([&] { return The<Clock>().Time() >= nextWave || fight->IsOver(); });
        }
        Report();

        if (!AnythingIsDrawn())
            break;
        co_await GameSeconds(4);
        fight.reset();
        co_await NextFrame();
    }
    The<Loop>().Quit();
}

void SkirmishBench::Muster(Side side) {
    const size_t lanes = field.lanes.size();
    std::vector<std::string> army;
    while (army.size() < lanes * static_cast<size_t>(squadsPerLane))
        army.push_back(kinds.at(army.size() % kinds.size()));

    // A random squad is swapped to the back and taken off, so each is sent exactly once. The lanes
    // take turns: with 4 of them, squads 0 and 4 go to lane 0.
    for (size_t sent = 0; !army.empty(); ++sent) {
        std::swap(The<Random>().Pick(army), army.back());
        fight->Enlist(side, sent % lanes, army.back());
        army.pop_back();
    }
}

Routine SkirmishBench::ThrowFlames() {
    for (;;) {
        co_await GameSeconds(secondsBetweenFlames);
        auto squads = fight ? fight->Squads() : std::vector<Ref<Troop>>();
        if (squads.empty())
            continue;
        const auto body = The<Random>().Pick(squads)->Transform();
        ImpactData flame{.mass = flameDamage,
                         .materialObject1 = HitMaterial::flame,
                         .pointWorldCollision = body->Position(),
                         .normalWorldCollision = body->Forward()};
        body->Get<ReceiveImpact>()->onImpact.Raise(flame);
    }
}

void SkirmishBench::Report() {
    if (!began)
        return;
    // Emptying `began` here marks the fight as reported. It is set only once `fight` exists and
    // emptied before that is reset, so `fight` is not null below.
    const double seconds = The<Clock>().Now(Clock::Kind::Game) - *std::exchange(began, std::nullopt);
    const Side winner = fight->Winner();
    fmt::print("winner: {}\n", winner == Side::None ? "none" : EnumName(winner));
    for (const Side side : {Side::First, Side::Second}) {
        const auto left = fight->StandingOf(side);
        fmt::print("left of {}: {} lanes, {} squads, {} figures, {:.1f} health\n", EnumName(side), left.lanes,
                   left.squads, left.figures, left.health);
    }
    fmt::print("duration: {:.1f} s{}\n", seconds, fight->IsOver() ? "" : ", broken off");
}
