#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

/// The one component of a node that may give it a home in its parent, from which the node's own position then
/// counts. The node asks before every use of its place, so the work can wait until somebody wants to know.
class Arranger : public Component {
protected:
    friend class Node;

    /// Brings the home up to date.
    virtual void Settle() = 0;
    /// Children or components came, went, changed places or were switched.
    virtual void OnContentChanged() = 0;
    virtual void OnParentChanged() = 0;
    /// Has to give the child an arranger too.
    virtual void Adopt(Node& child) = 0;
    /// Whether the home is one of a row, where a newcomer falls in instead of staying where it was.
    virtual bool StandsInLine() const = 0;

    void SetHome(Vec2 home);
};
