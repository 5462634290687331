/*
 * Lists the fields of the components that hold the parts of the wall screens, so that a
 * FieldVisitor can reach them. The includes bring in the full types that the header only declares.
 */
#include "settlement/walls/WallSettings.h"

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "foundation/ui/elements/TextExtended.h"
#include "progression/heroes/HeroTeamPanel.h"
#include "settlement/construction/Progress3DUI.h"

// A member added in the header has to be added to its list here too, or it is not visited.
// COMPONENT_AFTER names the base class, whose fields belong to the derived component as well.
COMPONENT(WallsManagerRenderSettings, rootScreen, modeSlotBuilding, modelBaza, screenSelectPlace,
          screenCannotBuild, screenUpgradeInfo, screenBuildComplete, downmenu, adsButton, freeGoldButton,
          shopButton, offerButton)
COMPONENT_AFTER(ColonyUpgradeRenderSettings, WallsManagerRenderSettings, canvas, offers, heroes, btnGacha,
                btnOpenGate, soundNameSelectWall, soundNameNoResource, soundNameStartBuild,
                soundNameFinishBuild, soundNameBoost, soundNameClose)
COMPONENT(WallUpgradeInfoSettngs, name, preview, parameters, timeTotal, buttonBuild, buttonBoostBuild,
          costBoost, lockUpgrade, lockAmount, resourceWood, resourceCitizen, resourceWoodNotEnough,
          resourceCitizenNotEnough, notEnoughtGold, buildPanel, close)
COMPONENT(BestWallSettings, preview, close)
COMPONENT(WallUpgradeSettings, progressBar, marker, marker2, plot, dust, cheer)
COMPONENT(WallCompleteBuildSettings, name, preview, parameters, buttonOk)
