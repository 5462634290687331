/*
 * Measures moving all squads and then searching by place once for each, with 40, 160 and 640
 * squads. Moving them first means that no search can rely on places from the round before.
 */
#include "foundation/registry/ObjectCollect.h"

#include "foundation/entity/Contracts.h"
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

namespace {

struct Squad : Tracked, ITransform {
    OwnNode node = Node::Create("Squad");
    Ref<Node> Transform() const override { return node; }
};

/// Every squad takes a step, then every squad looks into the box ahead of it.
void SquadsLookAhead(benchmark::State& state) {
    HeadlessGame game;
    std::vector<Squad> squads(state.range(0));
    for (int i = 0; auto& squad : squads) {
        // Rows of eight, 3 apart: squad 10 stands at (6, 0, 3).
        squad.node->SetPosition(Vec3(i % 8, 0, i / 8) * 3.f);
        ObjectCollect::Registry(squad);
        ++i;
    }
    float step = 0.1f;
    for (auto _ : state) {
        // Changes sign each round, so the squads swing to and fro and the layout stays the same
        // however many rounds are run.
        step = -step;
        for (auto& squad : squads)
            squad.node->SetPosition(squad.node->Position() + Math::forward * step);
        for (auto& squad : squads)
            benchmark::DoNotOptimize(
                ObjectCollect::GetIn<Squad>({squad.node->Position() + Vec3(0, 0, 4), {2, 1, 3}}));
    }
}
BENCHMARK(SquadsLookAhead)->Arg(40)->Arg(160)->Arg(640);

} // namespace
