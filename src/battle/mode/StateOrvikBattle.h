#pragma once

#include "battle/mode/state/BattleStateBase.h"
#include "player/fights/Verdict.h"
#include "screens/prematch/ChooseBonusEvent.h"

class BattleTroopsMode;

/// The state in which the player leads a troop battle.
class StateOrvikBattle : public BattleStateBase {
public:
    /// The layout to fight on, in place of the usual one. Whoever starts a battle sets it.
    std::string battlefield;

    using BattleStateBase::BattleStateBase;

    void Update() override;
    void OnLeave() override;

    /// The only way into a battle, after the state has been entered and `topMenuRender` set. The callback
    /// runs when the battle has started, or has been called off.
    void Attack(const std::string& enemyID, int idFight, ModeBattle mode, const ChooseBonusEvent& bonus,
                const std::function<void()>& onIntialized);

    /// Ends the battle as if it had come to that, and answers whether it did: only while `IsFighting`.
    bool EndBattleWith(Verdict verdict);

    /// Null before the battle is built, and once its field has gone.
    Ref<BattleTroopsMode> Battle() const;

private:
    bool AllowsInterstitial() const override;
};
