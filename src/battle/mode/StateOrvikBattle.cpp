#include "battle/mode/StateOrvikBattle.h"

#include "app/states/ViewPage.h"
#include "engine/ui/controls/Button.h"
#include "lobby/StateOrvikLobby.h"

void StateOrvikBattle::Attack(const std::string&, int, ModeBattle, const ChooseBonusEvent&,
                              const std::function<void()>& onIntialized) {
    page = Make<ViewPage>(*game, "BattleWelcome", "scenery/BattleView");
    page->Page().GetInChildren<Button>()->onClick.Add(
        *this, [this] { game->StateControllerGame.SetState<StateOrvikLobby>(); });
    if (onIntialized)
        onIntialized();
}

void StateOrvikBattle::OnLeave() {
    StateGameBase::OnLeave();
    page.reset();
}
