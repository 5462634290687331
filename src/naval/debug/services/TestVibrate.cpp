#include "engine/core/Globals.h"
#include "engine/scene/Component.h"
#include "platform/device/Vibrator.h"

namespace Tessaron {

/// Switches the device's vibration on.
class TestVibrate : public Component {
public:
    void Start() override { The<Vibrator>().enabled = true; }
};
REGISTER_COMPONENT(TestVibrate);

} // namespace Tessaron
