/*
 * Fills in what LoadStateBase leaves to this game: the wait for a network, the stored ID, the list
 * of upgrades, and a first battle in place of the lobby.
 */
#include "start/StateOrvikLoadGame.h"

#include "app/social/CreateSocialPlatform.h"
#include "app/store/Store.h"
#include "app/user/User.h"
#include "battle/mode/StateOrvikBattle.h"
#include "engine/text/Localization.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "platform/device/Device.h"
#include "player/local/FakeServerAPI.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/walls/ColonyUpgradeData.h"

namespace {

constexpr int fightsWithoutInternet = 5;
constexpr int firstFight = 100;
/// How full the loading bar is by the time that the connection is checked.
constexpr float progressAtCheck = 0.4f;

} // namespace

Routine StateOrvikLoadGame::WaitForInternet() {
    const auto online = [] { return The<Device>().IsInternetReachable(); };
    const auto id = StoredUserID();
    // The network is asked first, so the stored record is read only when offline. With 4 finished
    // fights the loading goes on; with 5 the bar moves to 40%, the message appears, and the wait
    // has no time limit.
    if (!online() && FakeServerAPI::LoadLocalUserInfo(id)->Stats.FightsFinish >= fightsWithoutInternet) {
        Log::AddEvent(where, "InternetNo");
        game->LoadForm->LerpProgress(progressAtCheck);
        game->LoadForm->ShowMessage(Localized("NoInternet"));
        co_await Until(online);
    }
}

std::string StateOrvikLoadGame::StoredID() const {
    return StoredUserID();
}

const std::vector<UpgradeInfoData>& StateOrvikLoadGame::Upgrades() const {
    return game->Store.As<OrvikStore>()->colonyUpgradeData->upgrades;
}

// The tip goes up before the state changes. The bar stays owned by this state through topMenu, and
// starts hidden.
void StateOrvikLoadGame::StartFirstFight(const std::string& idUserEnemy, const std::string&) {
    ShowLoadingTip(*game, game->User->Profile().Experience);
    const auto battle = game->StateControllerGame.SetState<StateOrvikBattle>();
    battle->topMenuRender = topMenu = Make<TopMenuUI>(game->Store->Screen("ResourceInfo"));
    topMenu->Hide();
    battle->Attack(idUserEnemy, firstFight, ModeBattle::Classic, {}, [] {});
}
