#pragma once

#include "engine/scene/Node.h"

/// What lies over what on one canvas, from the back to the front. A tip may take every tap but the one that
/// it asks for, so it lies under the windows: what covers its target can always be closed.
enum class Heights { page, bar, tip, window, overWindow, loading, overLoading };

/// Lifts its node and all below it to a height of their page; never lower than what they are in. The order of
/// siblings counts only among what is at one height.
class Height : public Component {
public:
    Heights is = Heights::page;

    static void Set(const Ref<Node>& node, Heights height) { node->GetOrAdd<Height>()->is = height; }

    void Fields(FieldVisitor& v) override;
};
