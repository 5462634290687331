#pragma once

#include "engine/core/Event.h"
#include "engine/core/Owned.h"

class Node;

/// Something that can be used again.
class IPoolObject {
public:
    /// The object raises it when it is done, once for each time it was taken.
    Event<> onRelease;

    virtual void SetParent(const Ref<Node>& parent) = 0;

protected:
    ~IPoolObject() = default;
};

template <class T> class ICreation {
public:
    virtual Owned<T> Create() = 0;

protected:
    ~ICreation() = default;
};
