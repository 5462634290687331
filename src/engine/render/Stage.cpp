/*
 * Fills a draw list from the drawables that a camera shows, and finds the sunlight and atmosphere
 * for it.
 */
#include "engine/render/Stage.h"

#include "engine/render/Camera.h"
#include "engine/render/Drawable.h"
#include "engine/render/Light.h"

void Stage::Collect(DrawList& list, const Camera& camera) const {
    for (Drawable* drawable : drawables)
        if (camera.Shows(drawable->GetNode()))
            Guarded(*drawable, [&] { drawable->Submit(list); });
    // Raised even when no drawable was shown, and after all of them have submitted.
    onCollect.Raise(list);
}

Sunlight Stage::SunOf(const Camera& camera) const {
    if (camera.light)
        return *camera.light;
    return lights.empty() ? Sunlight() : *lights.back();
}

const Atmosphere& Stage::AtmosphereOf(const Camera& camera) const {
    return camera.ambience ? camera.ambience->atmosphere : The<Atmosphere>();
}
