#pragma once

#include "app/states/StateGameBase.h"
#include "app/user/User.h"
#include "engine/time/RoutineTask.h"
#include "player/fights/ModeBattle.h"

class BattleVisit;
class TopMenuUI;

/// The game while the player fights: a visit to a battle, and the way back from it. Whatever goes wrong in
/// the visit, the player still gets back to the lobby.
class BattleStateBase : public StateGameBase {
public:
    /// Whoever starts a battle sets it.
    Ref<TopMenuUI> topMenuRender;

    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void OnLeave() override;

    /// From the start of the battle until it is decided.
    bool IsFighting() const;
    /// Null before the first attack, and once the way back has let go of it.
    Ref<BattleVisit> Visit() const;

protected:
    /// In place of any visit before. See `BattleVisit::Play`.
    void Begin(Owned<BattleVisit> next, const std::string& enemyID, ModeBattle mode,
               const std::function<void()>& onIntialized);
    virtual bool AllowsInterstitial() const { return true; }

    CommanderInfo& Player() const { return game->User->Profile(); }

private:
    void EndVisit();
    Routine Return();
    void ReportWins() const;
    void ReportScore() const;
    void ShowInterstitial() const;

    Owned<BattleVisit> visit;
    Task running;
    /// As the last visit has left it.
    bool doubleRewardAdsSee = false;
};
