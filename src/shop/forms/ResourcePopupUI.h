#pragma once

#include "engine/paint/Image.h"
#include "foundation/ui/elements/TextExtended.h"

/// A small window with a picture and an amount.
class ResourcePopupUI : public Component {
public:
    Required<Image> resourceIcon;
    Required<TextExtended> amountLabel;

    void Fields(FieldVisitor& v) override;

    void Show(const std::string& resourceSprite, int amount) const;
};
