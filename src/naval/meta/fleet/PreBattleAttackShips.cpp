/*
 * Runs the screen before a fight as one routine: it puts up the sky and the screen, waits for the
 * screen's close event, then for the closing delay. Presses on the change toggles run beside that
 * wait: each goes to the server, and the answer updates both the fight record and the screen. A
 * failed request closes the screen, which ends the wait just as the player's own closing does.
 */
#include "naval/meta/fleet/PreBattleAttackShips.h"

#include "app/Game.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "player/profile/FightInfo.h"
#include "player/server/IServerAPI.h"

namespace Tessaron {

PreBattleAttackShips::PreBattleAttackShips(Ref<Game> game, std::shared_ptr<FightInfo> fight,
                                           float timeDelayClose)
    : game(std::move(game)), fight(std::move(fight)), timeDelayClose(timeDelayClose),
      showScreenTask(Make<RoutineTask>(ShowScreen(), false)) {}

Ref<RoutineTask> PreBattleAttackShips::Activate() {
    showScreenTask->Start();
    return showScreenTask;
}

Routine PreBattleAttackShips::ShowScreen() {
    constexpr int places = 3;
    const auto &me = *fight->Player1, &enemy = *fight->Player2;
    sky = Instantiate("naval/fleet/Sky", CanvasUtility::Get("Canvas")->GetNode());
    screen = Make<PreBattleAttackShipsRender>(game->Store->Screen("ChangeAttackShip"), me.AttackShips,
                                              enemy.AttackShips, me.Fleet.units, enemy.Fleet.units);
    const auto owned = game->User->Profile().Fleet.units.Ids();
    // Places count from 1 and the list from 0, so place 1 reads AttackShips[0]. With only two
    // ships the loop ends at place 2.
    for (int place = 1; place <= std::min<int>(places, std::ssize(me.AttackShips)); ++place) {
        // While the fleet lacks a class, a ship need not stand on the place of its own.
        const int group = FleetData::GetTypeNumber(me.AttackShips[place - 1]);
        // One owned ship of the group leaves nothing to swap with, so the toggle needs at least
        // two.
        screen->VisibleButtonChangeShip(place,
                                        std::ranges::count(owned, group, FleetData::GetTypeNumber) > 1);
    }
    screen->onPressChange.Add(*this,
                              [this](int place, const std::string& kind) { AskForChange(place, kind); });
    screen->Open();

    co_await Next(screen->onClose);
    co_await GameSeconds(timeDelayClose);
}

void PreBattleAttackShips::AskForChange(int place, const std::string& kind) {
    // This also takes away the close button until OnChanged brings it back.
    screen->EnableButtonChange(place, false);
    game->Server->ChangeAttackShip(game->User->Profile().ID, kind)
        .OnOk(*this, [this, place](const FleetData::Ships& ships) { OnChanged(place, ships); })
        .OnError(*this, [this](const std::string&) { screen->Close(); })
        .Run();
}

void PreBattleAttackShips::OnChanged(int place, FleetData::Ships ships) {
    // An answer can still come after another request has failed and closed the screen; it is
    // dropped then, and the fight keeps its ships.
    if (!screen->IsOpen())
        return;
    screen->EnableButtonChange(place, true);
    // An empty list means no change: the toggle works again and the old ships stay.
    if (ships.empty())
        return;
    for (auto& kind : ships)
        kind = Strings::ToLower(kind);
    // The fight record is shared, so its other holders see the swapped ships too.
    fight->Player1->AttackShips = ships;
    screen->Change(ships);
}

} // namespace Tessaron
