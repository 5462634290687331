/*
 * Registers the receiving components and writes the struck surface's name into each impact.
 */
#include "foundation/impact/ReceiveImpact.h"

COMPONENT(MaterialObject, nameSurface)
REGISTER_COMPONENT(ReceiveImpact);
REGISTER_COMPONENT(ReceiveExplosion);

void ReceiveImpact::Start() {
    materalObject2 = GetNode().Get<MaterialObject>();
    // Without a `MaterialObject` the impact keeps the name it came with.
    onImpact.Add(*this, [this](ImpactData& impact) {
        if (materalObject2)
            impact.materialObject2 = materalObject2->nameSurface;
    });
}
