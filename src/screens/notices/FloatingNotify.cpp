/*
 * Lifts the notice by its speed each frame and adds up the time; when `lifeTime` is reached, it
 * hands itself back once through the callback from `Init`.
 */
#include "screens/notices/FloatingNotify.h"

#include "engine/scene/Node.h"

COMPONENT(FloatingNotify, moveSpeed, lifeTime, offset)

void FloatingNotify::Init(Vec3 spawnPos, Release release) {
    // A reused notice still carries the time of its last flight.
    timer = 0;
    releaseToPool = std::move(release);
    GetNode().SetPosition(spawnPos + offset);
    GetNode().SetActive(true);
}

void FloatingNotify::Update() {
    const float delta = The<Clock>().Delta();
    GetNode().SetPosition(GetNode().Position() + Math::up * moveSpeed * delta);
    timer += delta;
    if (timer >= lifeTime && releaseToPool)
        std::exchange(releaseToPool, {})(*this);
}
