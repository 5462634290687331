#pragma once

#include "engine/scene/Node.h"
#include "player/profile/PartShipData.h"

class ResourceRender2D;
class TopMenuUI;

/// Shows the player what they have won. It pays nothing. Without a template a routine shows nothing, and goes
/// on as if its window had been confirmed.
namespace RewardMaster {

/// Takes every coin that leaps out of a gold window.
Event<ResourceRender2D&>& onSpawnedResource();
/// From now on those coins fly to this bar, which rises over the window for them.
void FlyCoinsTo(TopMenuUI& bar);

/// Calls back once, when the window begins to close: at a press after its first second or, with `autoclose`,
/// after seven seconds.
Routine ShowGold(Ref<Node> pattern, int amountGold, std::function<void()> onUpdateResource, bool autoclose);
/// Ends when the last part has been taken. Box 0 is the wooden one.
Routine ShowShipPart(Ref<Node> pattern, std::vector<PartShipData> parts, int typeBox = 0);

} // namespace RewardMaster
