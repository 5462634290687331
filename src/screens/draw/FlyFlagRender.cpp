/*
 * Shows each flying piece as a picture. The spawner hears of a registered piece, places a picture
 * near its node and binds it, and the picture registers itself in turn so that a `MagnetRender`
 * can move it.
 */
#include "screens/draw/FlyFlagRender.h"

#include "engine/scene/Templates.h"
#include "screens/draw/WhenRegistered.h"

REGISTER_COMPONENT(FlyFlagRender);
COMPONENT(SpawnFlyFlagsRender, prefabSpace, data)

void FlyFlagRender::Set(FlyFlagState& piece) {
    state = piece;
    // The flight starts from here, so the spawner has to scatter the picture before it calls
    // `Set`.
    startPos = GetNode().Position();
    The<GameData>().Objects.Registry(*this);
}

void FlyFlagRender::Update() {
    if (state && state->Progress < 1)
        return;
    GetNode().Destroy();
}

void SpawnFlyFlagsRender::Awake() {
    WhenRegistered<FlyFlagState>(*this, [this](FlyFlagState& piece) {
        const auto picture = Instantiate(prefabSpace, GetNode());
        picture->SetOffset(SpawnAreaCircle(1, data.spawnAreaCircle, GetNode()).GetLocalPoints(1).front());
        picture->Get<FlyFlagRender>()->Set(piece);
    });
}
