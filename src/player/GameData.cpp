/*
 * Keeps the scene's store once a lookup has found one, and clears the messages only after the
 * objects' step, which may still read them.
 */
#include "player/GameData.h"

#include "app/store/Store.h"
#include "engine/scene/Scene.h"

Ref<ITessaronStore> GameData::Store() {
    if (!store)
        store = The<Scene>().Get<::Store>();
    if (!store)
        store = The<Scene>().Get<OrvikStore>();
    return store;
}

void GameData::Update() {
    Objects.Update();
    Messages.Clear();
}
