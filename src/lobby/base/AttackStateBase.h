#pragma once

#include "app/states/StateGameBase.h"
#include "engine/core/Math.h"
#include "player/fights/ModeBattle.h"
#include "player/profile/CommanderInfo.h"
#include "player/profile/FlagStats.h"

class CurtainBattleRender;
class Screen;

/// A state from which the player attacks: through the versus window, the curtain and the loading screen into
/// a battle.
class AttackStateBase : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    /// The live record.
    CommanderInfo& UserInfo() const;

protected:
    /// Puts up the window before a battle, which closes itself and answers whether the attack goes ahead.
    virtual Owned<Screen> OpenVersus(const FlagStats& enemy, std::function<void(bool)> answer) = 0;
    virtual void OnAttackCancelled() = 0;
    virtual Vec3 CurtainOrigin() const = 0;
    virtual void EnterBattleState() = 0;
    /// Hands the top bar to the battle state, and starts the fight there.
    virtual void StartFight(const std::string& idUserEnemy, ModeBattle mode) = 0;

    /// Tells the analytics which battle of the player this is.
    virtual void ReportAttack() const;
    /// Ends any attack. A state adds the destroying of its pages.
    virtual void TearDown();

    /// Runs `routine`, which ends in `GoToAttack`, unless an attack is under way.
    void StartAttack(Routine routine);
    Routine GoToAttack(FlagStats enemy, ModeBattle typeMode);

    template <class Page> static void Dismiss(Owned<Page>& page) {
        if (page)
            page->Destroy();
        page.reset();
    }

    Owned<CurtainBattleRender> curtain;
    /// From the versus window until it is cancelled or the state is torn down.
    bool onceCallButton = false;

private:
    Routine ChangeToBattle(std::string idUserEnemy, ModeBattle typeMode);

    Task attack;
    Event<bool> onVersusAnswered;
};
