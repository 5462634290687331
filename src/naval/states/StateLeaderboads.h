#pragma once

#include "lobby/base/AttackStateBase.h"

class NewItemWindows;
struct Standings;

namespace Tessaron {

class DownmenuRender;
class LobbyRender;
class TopMenuRender;

/// A slim lobby around the leaderboard. It leads into a battle or to the island, and nothing leads to it.
class StateLeaderboads : public AttackStateBase {
public:
    using AttackStateBase::AttackStateBase;

    void OnEnter() override;
    void OnLeave() override;

private:
    Routine LoadData();
    void ShowScreens(const Standings& standings);
    void ShowTips() const;
    void ShowUnclockItem();
    Routine GoToBazaScreen();
    void TearDown() override;

    Owned<Screen> OpenVersus(const FlagStats& enemy, std::function<void(bool)> answer) override;
    void OnAttackCancelled() override {}
    Vec3 CurtainOrigin() const override;
    void ReportAttack() const override;
    void EnterBattleState() override;
    void StartFight(const std::string& idUserEnemy, ModeBattle mode) override;

    Task loading;
    Owned<LobbyRender> renderLobby;
    Owned<DownmenuRender> renderDownMenu;
    Owned<TopMenuRender> topMenuResource;
    Owned<NewItemWindows> newItems;
};

} // namespace Tessaron
