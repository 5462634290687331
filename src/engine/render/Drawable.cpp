/*
 * Lists the enabled drawables on the stage; one that leaves is replaced by the last, whose slot is
 * updated.
 */
#include "engine/render/Drawable.h"

#include "engine/render/Stage.h"

void Drawable::OnEnable() {
    auto& drawables = The<Stage>().drawables;
    slot = drawables.size();
    drawables.push_back(this);
}

void Drawable::OnDisable() {
    auto& drawables = The<Stage>().drawables;
    drawables[slot] = drawables.back();
    drawables[slot]->slot = slot;
    drawables.pop_back();
}
