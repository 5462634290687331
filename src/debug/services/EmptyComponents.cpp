#include "engine/scene/Component.h"

/// Has no behaviour.
class TestJson : public Component {};

REGISTER_COMPONENT(TestJson);

/// Has a switch that nothing reads.
class DebugController : public Component {
public:
    bool stateBattle = false;

    void Fields(FieldVisitor& v) override;
};

COMPONENT(DebugController, stateBattle)
