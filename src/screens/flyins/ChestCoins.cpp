/*
 * Releases tokens in four waves and a final single one, and raises `onSpawn` for each. Wave sizes
 * follow the limit, and the pauses between them can be stretched or shortened.
 */
#include "screens/flyins/ChestCoins.h"

#include "engine/core/Random.h"

namespace {

struct TokenWave {
    float share;
    double pause;
};

constexpr TokenWave tokenWaves[] = {{0.5f, 0.2}, {0.3f, 0.3}, {0.3f, 0.3}, {0.5f, 0.3}};

} // namespace

ChestCoins::ChestCoins(const Ref<Node>& sourceObject, const ChestCoinsData& data, std::string tag)
    : limit(data.sourceData.limitCurrentObjectSpawn), pauses(data.pauses),
      source(sourceObject->GetInChildren<SourceGoldRenderSetings>(Among::All)->GetNode(), data.sourceData,
             std::move(tag)) {}

Routine ChestCoins::Burst() {
    for (const auto& wave : tokenWaves) {
        SpawnWave(wave.share);
        // With `pauses` at 0.5 the four add up to 0.55 seconds.
        co_await GameSeconds(wave.pause * pauses);
    }
    SpawnOne();
}

// The bound is drawn anew before every token, which keeps most waves well below their size.
void ChestCoins::SpawnWave(float share) {
    // A limit of 20 and a share of 0.5 give 10. The lower bound of 1 keeps a token in every wave
    // even at limit 0.
    const int size = std::max(Math::Truncate(static_cast<float>(limit) * share), 1);
    for (int spawned = 0; spawned < The<Random>().Range(1, size); ++spawned)
        SpawnOne();
}

void ChestCoins::SpawnOne() {
    // The source may have none to give; the burst then goes on without an event.
    if (const auto token = source.Spawn())
        onSpawn.Raise(*token);
}
