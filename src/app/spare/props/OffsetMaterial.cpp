/*
 * Moves the texture by speed times elapsed seconds, whatever the frame rate.
 */
#include "app/spare/props/OffsetMaterial.h"

#include "engine/scene/Node.h"

COMPONENT(OffsetMaterial, mat, speed)

void OffsetMaterial::Update() {
    if (mat)
        mat->material.offset += speed * The<Clock>().Delta();
}
