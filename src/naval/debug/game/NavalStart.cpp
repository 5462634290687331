/*
 * Fits the common start of the game to the naval one, by overriding the steps in which languages,
 * server, store and states are chosen. The server is local and built from the upgrade data of the
 * store, so the game must have its store before MakeServer is called.
 */
#include "naval/debug/game/NavalStart.h"

#include "app/consent/UserConsentManager.h"
#include "app/social/CreateSocialPlatform.h"
#include "app/store/Store.h"
#include "debug/TestConfig.h"
#include "engine/core/Find.h"
#include "engine/scene/Scene.h"
#include "naval/meta/BazaUpgradeData.h"
#include "naval/meta/GameSettingsRender.h"
#include "naval/server/NavalLocalServer.h"
#include "naval/states/StateBazaUpgrade.h"
#include "naval/states/StateLeaderboads.h"
#include "naval/states/StateLoadGame.h"
#include "naval/states/battle/StateBattle.h"
#include "naval/states/lobby/StateLobby.h"
#include "platform/storage/Settings.h"

namespace Tessaron {

REGISTER_COMPONENT(NavalStart);

void NavalStart::Awake() {
    StartGame::Awake();
    InstallTestConfig({{"racetrack_bool", "true"}});
    UserConsentManager::Instance().localization.description = "Sea.Consent";
}

bool NavalStart::Speaks(const std::string& language) const {
    return Holds(LanguagesAtSea(), language);
}

Owned<IServerAPI> NavalStart::MakeServer() {
    return Make<NavalLocalServer>(GetGame()->Store->BazaUpgradeData().upgrades);
}

Ref<ITessaronStore> NavalStart::FindStore() const {
    return The<Scene>().Get<::Store>();
}

void NavalStart::EnterStates(Game& started) {
    The<Settings>().SetText(seaUserKey, StoredUserID());
    auto& states = started.StateControllerGame;
    // All states are added before the first SetState, so that each can be found once the game
    // moves on from loading.
    states.AddState(Make<StateLoadGame>(started));
    states.AddState(Make<StateMain>(started));
    states.AddState(Make<StateLobby>(started));
    states.AddState(Make<StateLeaderboads>(started));
    states.AddState(Make<StateBattle>(started));
    states.AddState(Make<StateBazaUpgrade>(started));
    // The callback refers to the controller inside the same game that holds the callback, so it
    // must not be copied to anything that outlives the game.
    started.enterLobby = [&states] { states.SetState<StateLobby>(); };
    states.SetState<StateLoadGame>();
}

} // namespace Tessaron
