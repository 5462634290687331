/*
 * Settles at the start which meshes flash, keeping a list that was filled beforehand, then flashes
 * them at each hit and passes over those that have gone since.
 */
#include "battle/troops/views/DamageTimeShaderEffect.h"

#include "engine/core/Strings.h"
#include "engine/scene/Node.h"

COMPONENT(DamageTimeShaderEffect, fadeDuration, color, materials)

void DamageTimeShaderEffect::Start() {
    if (!materials.empty())
        return;
    for (const auto& mesh : GetNode().GetAllInChildren<MeshRenderer>())
        if (Strings::Contains(mesh->GetNode().name, "model"))
            materials.push_back(mesh);
}

void DamageTimeShaderEffect::TakeDamage() {
    for (const auto& mesh : materials)
        if (mesh)
            mesh->Flash(fadeDuration, color);
}
