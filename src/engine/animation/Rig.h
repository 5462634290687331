#pragma once

#include "engine/animation/ClipSet.h"

#include <memory>

struct RestingField;

/// The fields that a set of clips moves in one tree of nodes, each with the value it has at rest.
class Rig {
public:
    /// What becomes of a field that an earlier clip moved and this one has no track for.
    enum class Others { Stay, Rest };

    Rig(const ClipSet& set, Node& root);

    /// Before a clip starts: notes the pose to fade from, and which children "*" now stands for.
    void Prepare();
    /// `weight` runs from 0, the pose that was noted, to 1.
    void Pose(const Clip& clip, double time, bool looping, Others others, float weight = 1);
    void Rest();

private:
    struct Slot {
        std::shared_ptr<RestingField> resting;
        size_t track;
        int order = 0; ///< Among the children.
        bool moved = false;
        Vec4 fadeFrom{0};
    };

    void Bind(size_t track);

    const ClipSet& set;
    Node& root;
    std::vector<Slot> slots;
    float scatter;
};
