#pragma once

#include "engine/scene/Node.h"
#include "foundation/animation/VisibleState.h"
#include "player/GameData.h"

namespace Tessaron {

/// Shows one object of the world of quests, and destroys itself when that is over. Every panel is registered
/// in `GameData`, where the spawners see what is shown already.
class QuestPanel : public Component {
public:
    Required<VisibleState> visible;

    void Fields(FieldVisitor& v) override;
    void Awake() override { World().Registry(*this); }

    static Collection& World() { return The<GameData>().Objects; }

protected:
    bool Is(Visibility state) const { return visible->state == state; }
    template <class T> static bool IsInWorld(const Ref<T>& object) {
        return object && World().Contains(*object);
    }
    /// To be called every frame from then on: hides the panel, and destroys it once it is hidden.
    void Leave();
    /// Reports the panel's opening and closing as those of a reward.
    void LogAsReward();
};

} // namespace Tessaron
