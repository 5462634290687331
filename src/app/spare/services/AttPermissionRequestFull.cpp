/*
 * Logs its progress and loads the start scene, either on a click or straight away.
 */
#include "app/spare/services/AttPermissionRequestFull.h"

#include "engine/scene/Scene.h"
#include "platform/Console.h"

COMPONENT(AttPermissionRequestFull, isGDPR, screen, btnContinue, btnPolicy)

void AttPermissionRequestFull::Start() {
    Console::Info("Start AttPermissionRequestFull");
    // Without a button there would be no click to wait for, so the scene is loaded at once.
    if (!btnContinue)
        return LoadStartGameScene();
    btnContinue->onClick.Add(*this, [this] { LoadStartGameScene(); });
}

void AttPermissionRequestFull::LoadStartGameScene() {
    Console::Info("Loading StartGame scene");
    The<Scene>().Load("StartGame");
}
