#pragma once

#include "app/states/StateGameBase.h"
#include "player/fights/ModeBattle.h"
#include "screens/prematch/ChooseBonusEvent.h"

class TopMenuUI;
class ViewPage;

/// One battle, from its start to the way back into the lobby.
class StateOrvikBattle : public StateGameBase {
public:
    /// Whoever starts a battle sets it.
    Ref<TopMenuUI> topMenuRender;

    using StateGameBase::StateGameBase;

    void OnLeave() override;

    /// After the state has been entered. The callback runs once the battle is set up.
    void Attack(const std::string& enemyID, int idFight, ModeBattle mode, const ChooseBonusEvent& bonus,
                const std::function<void()>& onIntialized);

private:
    Owned<ViewPage> page;
};
