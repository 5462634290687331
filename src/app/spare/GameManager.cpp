/*
 * Narrows the game's general server reference to the local type.
 */
#include "app/spare/GameManager.h"

#include "player/local/FakeServerAPI.h"

Ref<FakeServerAPI> GameManager::ServerAPI() const {
    return Server.As<FakeServerAPI>();
}
