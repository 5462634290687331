#pragma once

#include "engine/animation/Animator.h"
#include "engine/paint/looks/CardLook.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"

/// The look of one kind of troop in the bar.
struct TroopCardKind {
    std::string tag;
    SpriteName icon;
    /// The marker on the field. That of a troop has the parts "Ring", "Troop" and "Lane".
    Ref<Node> prefab;
    FIELDS(tag, icon, prefab)
};

/// The parts of a card.
class SlotUnitsSettings : public Component {
public:
    Ref<TextExtended> price, count;
    /// Lies over the card while it is not ready, and refuses taps and drags.
    Ref<Node> noMany;
    /// Shows the troop, how much of its price is there, and that it is being dragged.
    Ref<CardLook> resourcesProgress;
    /// Further pictures of the troop, any of which may be missing.
    Ref<Image> icon, icon2, icon3;
    /// Follows the finger while that is off the field.
    Ref<Image> selectAndDrag;
    /// The `DragHandler` is on or below it.
    Ref<Button> button;
    Ref<Node> shipMarker;
    /// Shows how to drag, on the trigger "Run".
    Ref<Animator> tutorialBuildingShip;

    void Fields(FieldVisitor& v) override;
};

class TroopsBuilderRenderSettings : public Component {
public:
    std::string canvasName = "Canvas";
    /// Without them the bar has the looks of `data/kinds`.
    std::vector<TroopCardKind> icons;
    Ref<SlotUnitsSettings> slot;
    /// The marks on the player's places. The bar collects them as it is shown.
    std::vector<Ref<Node>> spawnPlacesRender;
    /// Whether a drag shows how strong the troops are against each other.
    bool showPower = false;
    /// A player who has dragged nothing for so long is shown how, a few times; 0 for never.
    float secondsToHint = 0;

    void Fields(FieldVisitor& v) override;
};
