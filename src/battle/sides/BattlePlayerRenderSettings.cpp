/*
 * Lists the two template references as fields, under their own names.
 */
#include "battle/sides/BattlePlayerRenderSettings.h"

COMPONENT(BattlePlayerRenderSettings, builderModel, peopleCounterModel)
