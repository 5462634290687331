/*
 * Keeps a player going from battle to battle without the lobby's screens. Pitch adds the state to
 * the game and turns the game's way into the lobby towards it. HandOut and BuyRanks change the
 * live profile in place, so troops handed out first can get parts and ranks right after. Attack
 * switches to the battle state and lends it the resource bar, which stays the camp's own.
 */
#include "debug/battle/Camp.h"

#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "battle/mode/StateOrvikBattle.h"
#include "player/parts/TroopParametersUtils.h"
#include "player/server/IServerAPI.h"
#include "screens/top/TopMenuUI.h"
#include "shop/rewards/RewardMaster.h"

Ref<Camp> Camp::Pitch(Game& game) {
    auto made = Make<Camp>(game);
    // Taken before the move below, which leaves `made` empty.
    const Ref<Camp> camp = made;
    game.StateControllerGame.AddState(std::move(made));
    game.enterLobby = [&game] { game.StateControllerGame.SetState<Camp>(); };
    return camp;
}

CommanderInfo& Camp::Player() const {
    return game->User->Profile();
}

Ref<TopMenuUI> Camp::Bar() const {
    return bar;
}

// Can be repeated after every battle: a gift for 2 wins is skipped at 1 and considered from 2 on,
// and only missing troops and empty wall places are filled.
void Camp::HandOut(const std::vector<Gift>& gifts) const {
    auto& player = Player();
    for (const auto& gift : gifts) {
        if (gift.wins > player.Stats.FightsWin)
            continue;
        for (const auto& troop : TroopParametersUtils::Catalogue())
            if (Holds(gift.troops, troop.id) && !player.Fleet.units.Find(troop.id))
                player.Fleet.units.Units.push_back(troop);
        for (const int place : gift.walls)
            if (!player.Baza.At(place))
                player.Baza.Structures.push_back({"wall1", place});
    }
    TroopParametersUtils::CheckSlots(player.Fleet.units);
}

void Camp::BuyRanks() const {
    auto& player = Player();
    // A slot takes parts only while no other of its troop has a lower rank, so a bought rank may open more.
    for (bool bought = true; std::exchange(bought, false);)
        for (auto& troop : player.Fleet.units.Units)
            for (auto& stack : player.PartsShip) {
                // The call does the work; it is repeated until it puts in no more parts.
                while (TroopParametersUtils::Instance().SetupPart2(&stack, troop) > 0) {
                }
                if (TroopParametersUtils::Instance().NextRank(&troop, stack.ID) == 0)
                    continue;
                const int surcharge = RemoteConfig::Int("PartShipDiffCost_int");
                game->Server->InstallPartShip(player.ID, troop.id, stack.ID, surcharge).Run();
                // Asks again whether the rank went through. A purchase that changed nothing must
                // not count, or the passes would never end.
                bought |= TroopParametersUtils::Instance().NextRank(&troop, stack.ID) == 0;
            }
}

void Camp::LoadVideo() const {
    if (!game->Advertisement->IsLoaded("REWARD"))
        game->Advertisement->Load("", "REWARD", {}, {});
}

Ref<StateOrvikBattle> Camp::Attack(const std::string& enemyID, int idFight, ModeBattle mode) {
    // Made at the first attack only; later battles get the same bar.
    if (!bar) {
        bar = Make<TopMenuUI>(game->Store->Screen("ResourceInfo"));
        RewardMaster::FlyCoinsTo(*bar);
    }
    bar->Hide();
    const auto battle = game->StateControllerGame.SetState<StateOrvikBattle>();
    battle->topMenuRender = bar;
    battle->Attack(enemyID, idFight, mode, {}, {});
    return battle;
}
