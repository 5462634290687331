#pragma once

#include "screens/flyins/SourceResource.h"

/// A burst of tokens: four waves and a last single one, over 1.1 seconds.
class ChestCoins : public Tracked {
public:
    struct ChestCoinsData {
        /// Its `limitCurrentObjectSpawn` scales the waves: 20 gives about 13 tokens.
        SourceResource::SourceResourceData sourceData;
        /// Scales the pauses between the waves: at 1 the last token leaves after 1.1 seconds.
        float pauses = 1;

        FIELDS(sourceData, pauses)
    };

    /// Whoever listens hands the token to a `ResourcesHoower`.
    Event<ResourceRender2D&> onSpawn;

    /// The tokens come from the first `SourceGoldRenderSetings` in or below the node.
    ChestCoins(const Ref<Node>& sourceObject, const ChestCoinsData& data, std::string tag);

    void Spawn() { task = StartTask(Burst()); }

private:
    Routine Burst();
    void SpawnWave(float share);
    void SpawnOne();

    int limit;
    float pauses;
    SourceResource source;
    Task task;
};
