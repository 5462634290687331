/*
 * Sets up SourceMissile for shells, with either a shared pool or shells of its own.
 */
#pragma once

#include "battle/troops/weapons/Cannonball.h"
#include "battle/troops/weapons/SourceMissile.h"

/// Gives one muzzle of a cannon its shells.
class SourceCannonball final : public SourceMissile<Cannonball> {
public:
    // The limit is shared by all sources that join under one id; while that many shells are out,
    // Spawn returns null.
    static constexpr int mostOfOneId = 40;

    SourceCannonball(int idSource, Ref<Node> sourceModel, const SourceCannonballData& data)
        : SourceMissile(idSource, std::move(sourceModel), data.startForce, data.cannonballModel,
                        data.cannonballData) {
        if (data.pooling)
            JoinPool(data.id, mostOfOneId);
    }
};
