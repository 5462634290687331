/*
 * Updates the objects before it clears the messages, so that messages still stand while the
 * objects update.
 */
#include "app/world/GameData.h"

void GameData::Update() {
    Objects.Update();
    Messages.Clear();
}
