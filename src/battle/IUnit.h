#pragma once

#include "battle/UnitContracts.h"
#include "engine/core/Math.h"
#include "foundation/pool/IPoolObject.h"

class Entity;

/// A squad or a ship as the rest of the battle sees it. Its `Transform` is the body that moves.
class IUnit : public ISide,
              public IDie,
              public IIntID,
              public IParts,
              public ITag,
              public ITransform,
              public IBaseControl,
              public IPoolObject {
public:
    virtual const std::string& Kind() const = 0;
    /// The room it needs where it stands.
    virtual Bounds WalkSize() const = 0;
    virtual Entity& GetEntity() = 0;

    /// Nothing for one that has not been activated, or is dead already.
    virtual void Die() = 0;
    virtual void Repair(float amount) = 0;
    /// Takes a fifth off all damage for half a second.
    virtual void Shield() = 0;
    virtual bool IsFire() const = 0;

protected:
    ~IUnit() = default;
};
