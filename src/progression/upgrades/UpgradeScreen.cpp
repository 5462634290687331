/*
 * Names the settings' fields; `listShips` is left out, since `AddPages` fills it.
 */
#include "progression/upgrades/UpgradeScreen.h"

COMPONENT(UpgradeScreenSettings, rootPartDock, flyPart, rootPages, noMoneyOverlayScreen, widthPage, kinds,
          left, right, effectUp, surroundings)
