#pragma once

#include "engine/scene/Node.h"

#include <set>

enum class BlockerType { None, Wall, Store };

/// Keeps its target hidden for as long as any reason to hide it is held.
class VisibilityGate : public Component {
public:
    Ref<Node> target;

    void Fields(FieldVisitor& v) override;

    void Hide(BlockerType reason);
    /// Changes nothing for a reason that is not held.
    void Show(BlockerType reason);
    void Visible(bool on, BlockerType reason) { on ? Show(reason) : Hide(reason); }

private:
    std::set<BlockerType> blockers;
};
