#pragma once

#include "engine/scene/Node.h"

/// The templates of a side's interface.
class BattlePlayerRenderSettings : public Component {
public:
    Ref<Node> builderModel, peopleCounterModel;

    void Fields(FieldVisitor& v) override;
};
