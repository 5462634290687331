#pragma once

#include "engine/scene/Node.h"

/// Copies a tree with the fields of its components, and points the references inside it into the copy.
class Cloner {
public:
    /// The copy sleeps until it gets a parent.
    static Node& Clone(Node& original);

private:
    static Node& CopyShape(Node& original);
    static void CopyFields(Node& original);
    static void Forget(Node& original);
};
