#pragma once

#include "naval/ships/helm/Steer.h"

// The steerings that differ from `Steer` only in what they take for an obstacle.
namespace Tessaron {

/// Runs at the enemy's ships.
class SteerKamikaze final : public Steer {
public:
    SteerKamikaze(const Ref<Node>& model, const SteerKamikazeData& data)
        : Steer(model, data, data.sizeXBody), ignoredTag(data.ignoreTagPartObject) {}

private:
    bool IsObstacle(const PartObject* part, const Hit&) const override;

    std::string ignoredTag;
};

/// Runs at all that is the enemy's or nobody's, but for walls.
class SteerRam final : public Steer {
public:
    SteerRam(const Ref<Node>& model, const SteerRamData& data)
        : Steer(model, data), ignoredTag(data.ignoreTagPartObject) {}

private:
    bool IsObstacle(const PartObject* part, const Hit&) const override;

    std::string ignoredTag;
};

/// Does not make way for kamikaze boats.
class SteerMortar final : public Steer {
public:
    SteerMortar(const Ref<Node>& model, const SteerData& data) : Steer(model, data) {}

private:
    bool IsObstacle(const PartObject* part, const Hit&) const override;
};

/// Runs up to the parts with one tag.
class SteerOccupation final : public Steer {
public:
    SteerOccupation(const Ref<Node>& model, const SteerOccupationData& data)
        : Steer(model, data, data.sizeXBody), ignoredTag(data.ignoreTagPartObject) {}

private:
    bool IsObstacle(const PartObject* part, const Hit&) const override;

    std::string ignoredTag;
};

/// Nothing for a part whose owner has none.
std::optional<Side> SideOfOwner(const PartObject& part);
bool IsPartOfKind(const PartObject& part, std::string_view kind);

} // namespace Tessaron
