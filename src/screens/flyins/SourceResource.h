#pragma once

#include "foundation/pool/ObjectPool.h"
#include "foundation/spawn/SourceSpawnData.h"
#include "foundation/spawn/SpawnAreaCircle.h"
#include "screens/flyins/ResourceRender2D.h"

/// Marks the node from which tokens burst, and names their template. The node has position 0 and neither row
/// nor column: "rewards/CoinSource" and "rewards/FlagSource" are such nodes.
class SourceGoldRenderSetings : public Component {
public:
    Required<Node> prefab;

    void Fields(FieldVisitor& v) override;
};

/// Gives out tokens around a node of a window, at most 30 at a time. They end with the source.
class SourceResource : public Tracked {
public:
    struct SourceResourceData : SourceSpawnData {
        bool poolingResource = false; ///< Not read: tokens are always pooled.
        SpawnAreaCircleData spawnAreaCircle{{1, 1, 0}, 120};

        FIELDS_AFTER(SourceSpawnData, poolingResource, spawnAreaCircle)
    };

    /// The node carries a `SourceGoldRenderSetings`.
    SourceResource(const Ref<Node>& source, const SourceResourceData& data, std::string tag);

    /// Null while all tokens are out, and once the node is gone.
    Ref<ResourceRender2D> Spawn();

private:
    SpawnAreaCircle spawnArea;
    ObjectPool<ResourceRender2D> pool;
};
