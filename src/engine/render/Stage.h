#pragma once

#include "engine/core/Event.h"
#include "engine/render/Atmosphere.h"

class Ambience;
class Camera;
class Drawable;
class DrawList;
class Light;

/// Who takes part in the picture of the world. Components come and go by themselves.
class Stage {
public:
    /// For what is drawn without a component of its own, such as particles.
    Event<DrawList&> onCollect;

    void Collect(DrawList& list, const Camera& camera) const;
    /// The camera's own, or else that of the light enabled last, or else the usual one.
    Sunlight SunOf(const Camera& camera) const;
    /// The camera's own, or else the one in force.
    const Atmosphere& AtmosphereOf(const Camera& camera) const;

    std::vector<Drawable*> drawables;
    /// Cameras, lights and ambiences stand in the order in which they were enabled.
    std::vector<Camera*> cameras;
    std::vector<Light*> lights;
    std::vector<Ambience*> ambiences;
};
