#pragma once

#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "shop/forms/OfferMark.h"

/// Where the products of one `Place` stand.
class PlaceSettings : public Component {
public:
    std::string numberPlace;
    /// A copy of this label stands in the button of each tile, so that it moves when the button is pressed.
    Required<Label> price;

    void Fields(FieldVisitor& v) override;
};

/// The look of the products of one `IDview`.
class ItemRenderSettings : public Component {
public:
    std::string id;
    Required<TextExtended> amount;
    Required<Button> buttonItem;
    Required<OfferMark> mark;

    void Fields(FieldVisitor& v) override;
};

class ShopRenderSettings : public Component {
public:
    /// Its animator takes "Complete" and "Fail".
    Required<Node> processingTemplate;
    std::vector<Ref<PlaceSettings>> places;
    std::vector<Ref<ItemRenderSettings>> items;
    /// Takes hours and minutes.
    Required<TextExtended> textNextDeals;

    void Fields(FieldVisitor& v) override;
};
