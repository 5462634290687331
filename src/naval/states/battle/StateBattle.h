#pragma once

#include "battle/mode/state/BattleStateBase.h"

namespace Tessaron {

class TessaronMode;

/// The state in which the player leads a sea battle.
class StateBattle : public BattleStateBase {
public:
    using BattleStateBase::BattleStateBase;

    /// The only way into a battle, after the state has been entered. Without a `topMenuRender` the visit has
    /// a bar of its own. The callback runs when the battle has started, or has been called off.
    void Attack(const std::string& enemyID, ModeBattle mode, const std::function<void()>& onIntialized);

    /// Null before the battle is built, and once its sea has gone.
    Ref<TessaronMode> Battle() const;
};

} // namespace Tessaron
