#include "battle/sides/walls/WallRenderSettings.h"

#include "settlement/notices/FloatingAnimNotifyPool.h"

COMPONENT(WallRenderSettings, destroy, previewMesh, defultMesh, poolDamageAmount, sourcePointDamageAmount,
          damageAudioName, effectFire, models)

void WallRenderSettings::Dispose() {
    effectFire = {};
    models.clear();
}
