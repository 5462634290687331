#include "engine/render/Stage.h"

#include "engine/render/Drawable.h"
#include "engine/render/Light.h"

void Stage::Collect(DrawList& list) const {
    for (Drawable* drawable : drawables)
        Guarded(*drawable, [&] { drawable->Submit(list); });
    onCollect.Raise(list);
}

Sunlight Stage::Sun() const {
    return lights.empty() ? Sunlight() : *lights.back();
}
