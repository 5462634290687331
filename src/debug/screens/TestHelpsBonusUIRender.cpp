#include "engine/scene/Component.h"

/// Has no behaviour.
class TestHelpsBonusUIRender : public Component {};

REGISTER_COMPONENT(TestHelpsBonusUIRender);
