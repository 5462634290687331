#pragma once

#include "engine/scene/Node.h"

/// Shows the player what they have won.
namespace RewardMaster {

/// Ends when the window is closed: by the player or, with `autoclose`, after seven seconds. It calls back
/// just before.
Routine ShowGold(Ref<Node> pattern, int amountGold, std::function<void()> onUpdateResource, bool autoclose);

} // namespace RewardMaster
