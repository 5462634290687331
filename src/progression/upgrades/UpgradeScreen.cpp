#include "progression/upgrades/UpgradeScreen.h"

COMPONENT(UpgradeScreenSettings, rootPartDock, flyPart, rootPages, noMoneyOverlayScreen, widthPage, listShips,
          left, right, effectUp)
