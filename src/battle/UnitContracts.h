#pragma once

#include "battle/Side.h"
#include "engine/core/Math.h"
#include "foundation/entity/Contracts.h"

#include <functional>
#include <set>
#include <string>
#include <vector>

class PartObject;

// What troops, buildings, walls, towers and ships tell each other. The classes behind these are `Tracked`.

class ISide {
public:
    virtual Side GetSide() const = 0;

protected:
    ~ISide() = default;
};

class IDie {
public:
    virtual bool IsDie() const = 0;

protected:
    ~IDie() = default;
};

class IIntID {
public:
    virtual int ID() const = 0;

protected:
    ~IIntID() = default;
};

using PartList = std::vector<Ref<PartObject>>;

class IParts {
public:
    virtual const PartList& Parts() const = 0;

protected:
    ~IParts() = default;
};

class ITag {
public:
    virtual const std::set<std::string>& Tags() const = 0;

protected:
    ~ITag() = default;
};

class IBaseControl {
public:
    virtual bool IsActive() const = 0;
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;

protected:
    ~IBaseControl() = default;
};

/// The active parts on and below the node, each of which names `owner` from now on.
PartList ClaimParts(const Node& model, Tracked& owner);

/// The registered object with that id.
Ref<IIntID> FindUnit(int id);

/// Along the lanes, towards the other side's colony.
constexpr Vec3 MarchDirection(Side side) {
    return {0, 0, side == Side::First ? 1 : -1};
}

/// Picks among the owners of parts.
using OwnerFilter = std::function<bool(const Tracked& owner)>;

/// Whatever has another side than this one.
OwnerFilter OpponentsOf(Side side);
/// The enemies that can die and have not.
OwnerFilter LivingEnemiesOf(Side side);
