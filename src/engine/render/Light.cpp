/*
 * Lists lights and ambiences on the stage in the order they were enabled; the last ambience is in
 * force.
 */
#include "engine/render/Light.h"

#include "engine/render/Stage.h"

COMPONENT(Light, toSun, color, intensity, shadows, worldScale)
REGISTER_COMPONENT(Ambience);

void Light::OnEnable() {
    The<Stage>().lights.push_back(this);
}

void Light::OnDisable() {
    std::erase(The<Stage>().lights, this);
}

void Ambience::OnEnable() {
    The<Stage>().ambiences.push_back(this);
    The<Atmosphere>() = atmosphere;
}

void Ambience::OnDisable() {
    auto& ambiences = The<Stage>().ambiences;
    // Asked before the erase. An ambience that leaves from further down must not disturb the
    // atmosphere in force.
    const bool wasInForce = ambiences.back() == this;
    std::erase(ambiences, this);
    if (wasInForce)
        The<Atmosphere>() = ambiences.empty() ? Atmosphere() : ambiences.back()->atmosphere;
}
