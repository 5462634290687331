#pragma once

#include "battle/Side.h"
#include "engine/scene/Node.h"
#include "naval/combat/level/LevelData.h"

namespace Tessaron {

/// Where the grid of a level lies in its scene.
class LevelSettings : public Component {
public:
    float sizeCell = 0;
    Vec3 startWorldGrid{0};

    void Fields(FieldVisitor& v) override;
};

/// Marks where a tower or a mine stands.
class PlaceComponent : public Component {
public:
    Side side = Side::None;
    uint8_t rank = 1;
    Side baseSide = Side::None;
    std::string typePlace;

    void Fields(FieldVisitor& v) override;
};

namespace Util {

/// Puts up a place for everything in the level: columns run along +x from `start`, and rows along -z. The
/// places end with `parent`; without one they stand at the top of the scene. A cell that cannot be read stops
/// the work with `PackError`.
void LoadRigLevel(const LevelData& levelData, Vec3 start, float sizeCell, const Ref<Node>& parent = {});

} // namespace Util
} // namespace Tessaron
