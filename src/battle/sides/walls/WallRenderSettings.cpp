/*
 * Names every field of WallRenderSettings for the COMPONENT macro; a new field belongs here too.
 */
#include "battle/sides/walls/WallRenderSettings.h"

#include "screens/notices/FloatingAnimNotifyPool.h"

COMPONENT(WallRenderSettings, destroy, previewMesh, defultMesh, poolDamageAmount, sourcePointDamageAmount,
          damageAudioName, effectFire, models)
