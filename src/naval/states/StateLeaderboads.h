#pragma once

#include "app/states/StateGameBase.h"

class Attack;
class CurtainBattleRender;
class NewItemWindows;
struct CommanderInfo;
struct FlagStats;
struct Standings;

namespace Tessaron {

class DownmenuRender;
class LobbyRender;
class TopMenuRender;

/// A slim lobby around the leaderboard. It leads into a battle or to the island, and nothing leads to it.
class StateLeaderboads : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void OnLeave() override;

private:
    Routine LoadData();
    void ShowScreens(const Standings& standings);
    void ShowTips() const;
    void ShowUnclockItem();
    Routine GoToBazaScreen();
    void StartAttack(const FlagStats& enemy);
    CommanderInfo& UserInfo() const;

    Task loading;
    Owned<Attack> attack;
    Owned<CurtainBattleRender> curtain;
    Owned<LobbyRender> renderLobby;
    Owned<DownmenuRender> renderDownMenu;
    Owned<TopMenuRender> topMenuResource;
    Owned<NewItemWindows> newItems;
};

} // namespace Tessaron
