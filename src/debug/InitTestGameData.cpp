/*
 * Steps `GameData` each frame only if waking found no `StartGame` in the scene; owning a site
 * manager is the mark of that.
 */
#include "debug/InitTestGameData.h"

#include "app/sites/UiSiteManager.h"
#include "engine/scene/Scene.h"
#include "platform/Console.h"
#include "player/GameData.h"
#include "start/StartGame.h"

COMPONENT(InitTestGameData, url)

void InitTestGameData::Awake() {
    Console::Info("Init Test Game Data");
    if (!The<Scene>().Get<StartGame>())
        siteManager = Make<UiSiteManager>();
}

void InitTestGameData::Update() {
    if (siteManager)
        The<GameData>().Update();
}
