/*
 * Lists the fields that scene data can set; the rest is inline in the class.
 */
#include "foundation/spare/effects/EffectSettingsComponent.h"

COMPONENT(EffectSettingsComponent, objectTemplate, useTargetAttach, dontUsedPooling)
