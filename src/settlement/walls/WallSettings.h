#pragma once

#include "engine/scene/Node.h"
#include "engine/sound/SoundLibrary.h"

class Button;
class EffectCompoundSettings;
class HeroTeamPanel;
class Image;
class Progress3DUI;
class TextExtended;

/// The templates of a base page's panels and buttons.
class WallsManagerRenderSettings : public Component {
public:
    /// The page that goes into the lobby's scroller.
    Ref<Node> rootScreen;
    /// The marker over one place.
    Ref<Node> modeSlotBuilding;
    /// Not a template: the node below which the places stand.
    Ref<Node> modelBaza;
    Ref<Node> screenSelectPlace, screenCannotBuild, screenUpgradeInfo, screenBuildComplete, downmenu;
    Ref<Node> adsButton, freeGoldButton, shopButton, offerButton;

    void Fields(FieldVisitor& v) override;
};

/// On the root of the base page: all that the walls screen is made of.
class ColonyUpgradeRenderSettings : public WallsManagerRenderSettings {
public:
    Ref<Node> canvas;
    /// What stands at the edges of the page: the parent of all offers, and the heroes.
    Ref<Node> offers;
    Ref<HeroTeamPanel> heroes;
    Ref<Node> btnGacha, btnOpenGate;
    SoundName soundNameSelectWall, soundNameNoResource;
    SoundName soundNameStartBuild{"startBuilding"}, soundNameFinishBuild{"finishedBuilding"};
    SoundName soundNameBoost, soundNameClose;

    void Fields(FieldVisitor& v) override;
};

/// The parts of the panel on which a wall is built and boosted.
class WallUpgradeInfoSettngs : public Component {
public:
    Required<TextExtended> name;
    Required<Image> preview;
    std::vector<Ref<TextExtended>> parameters;
    /// Takes hours, minutes and seconds.
    Required<TextExtended> timeTotal;
    /// Each is shown and hidden together with its parent.
    Required<Button> buttonBuild, buttonBoostBuild;
    Required<TextExtended> costBoost;
    /// Shown while the player has too little experience.
    Required<Node> lockUpgrade;
    Required<TextExtended> lockAmount, resourceWood, resourceCitizen;
    Required<Node> resourceWoodNotEnough, resourceCitizenNotEnough, notEnoughtGold;
    /// The costs and the build button.
    Required<Node> buildPanel;
    Required<Button> close;

    void Fields(FieldVisitor& v) override;
};

/// The parts of the panel for a wall that has no next level.
class BestWallSettings : public Component {
public:
    Required<Image> preview;
    Required<Button> close;

    void Fields(FieldVisitor& v) override;
};

/// The parts of one wall place.
class WallUpgradeSettings : public Component {
public:
    Required<Progress3DUI> progressBar;
    /// Both call for attention while a wall can be built here.
    Ref<Node> marker, marker2;
    /// Shown while the place is empty.
    Ref<Node> plot;
    /// Effects: the first plays while the wall is built, the second when it stands.
    Required<EffectCompoundSettings> dust, cheer;

    void Fields(FieldVisitor& v) override;
};

/// The parts of a panel that announces a finished build.
class WallCompleteBuildSettings : public Component {
public:
    Ref<TextExtended> name;
    Ref<Image> preview;
    std::vector<Ref<TextExtended>> parameters;
    Ref<Button> buttonOk;

    void Fields(FieldVisitor& v) override;
};
