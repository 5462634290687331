#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "player/cards/HeroCard.h"
#include "screens/widgets/ProgressBarRectMask2D.h"

/// One face of the hero column, with the hero's level and the cards collected for the next.
class HeroCardButton : public Component {
public:
    using OnClick = std::function<void(std::shared_ptr<HeroCard>)>;

    /// All the other parts lie below its node, which an empty row hides.
    Required<Button> icon;
    Required<Image> imgIcon;
    Required<Label> txtLevel;
    Required<ProgressBarRectMask2D> progressMask;
    Required<Node> busyImage;
    /// Calls for the tap while the cards are enough for a level.
    Required<Node> readyMark;

    void Fields(FieldVisitor& v) override;

    void Bind(std::shared_ptr<HeroCard> card, SpriteName sprite, int ownedCards, bool isBusy,
              OnClick onClick);
    void Empty() { icon->GetNode().SetActive(false); }
};
