#pragma once

#include "engine/paint/Box.h"
#include "engine/paint/Image.h"
#include "engine/paint/Label.h"

/// A card as the player sees it. With a button on its node, a tap opens the card's description.
class CardView : public Component {
public:
    Required<Image> img;
    Ref<Label> txtName;
    /// It takes the style of the card's rarity from `frameStyles`, which are in the order of `Rarity`.
    Ref<Box> frame;
    std::array<NameIn<BoxStyles>, 5> frameStyles;

    void Fields(FieldVisitor& v) override;

    void SetSprite(SpriteName sprite) { img->sprite = std::move(sprite); }
    /// Shows picture, name and frame of that card, and makes no link to its description.
    void Show(const std::string& id);
    /// Links the card to its description.
    void Init(std::string id);
    void OpenInfo() const;

private:
    std::string cardId;
};
