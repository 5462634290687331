#pragma once

#include "engine/fields/Fields.h"
#include "engine/paint/Label.h"
#include "engine/paint/Sprites.h"
#include "engine/scene/Component.h"

class BuildingsManager;

/// The houses of one colony as a row of signs, in which the fallen ones are ruins.
class HouseSigns : public Component {
public:
    /// The one that falls last comes first. Each has an `Image` and jumps on the trigger "Jump".
    std::vector<Ref<Node>> signs;
    /// Stands with the first sign for a colony that has more houses than there are signs.
    Required<Label> count;
    SpriteName ruin;
    /// Hangs over the last house.
    Ref<Node> alarm;

    void Fields(FieldVisitor& v) override;

    void Show(const BuildingsManager& colony);
    /// The last house was struck.
    void Alarm() const;
};
