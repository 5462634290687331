#include "foundation/effects/components/EffectSettingsComponent.h"

COMPONENT(EffectSettingsComponent, objectTemplate, useTargetAttach, dontUsedPooling)
