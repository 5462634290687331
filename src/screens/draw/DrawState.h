#pragma once

#include "engine/scene/Node.h"
#include "screens/draw/PickupFlagsState.h"

class DrawRender;

/// What a draw has earned, until the player has taken it. If it ends, its window closes.
class DrawState : public Tracked {
public:
    int offsetPosLeaderboad = 0; ///< How many places the player moved.
    const Owned<PickupFlagsState> awardFlags;

    explicit DrawState(Owned<PickupFlagsState> awardFlags) : awardFlags(std::move(awardFlags)) {}

    /// Null before the window is made, and after it has closed.
    const Ref<DrawRender>& Render() const { return render; }
    void CreateOrUpdateRenderPrefab(const Ref<Node>& anchor, const Ref<Node>& pattern);
    /// The same with the store's screen "Draw".
    void CreateOrUpdateRender(const Ref<Node>& anchor);

    /// A task that ends when the award is picked. Until then the state is registered in `GameData`.
    Ref<RoutineTask> WaitComplete();

private:
    Routine WatchAward();

    Ref<DrawRender> render;
};
