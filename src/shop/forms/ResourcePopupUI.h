#pragma once

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"

/// A small window with a picture and an amount. It hides itself when it wakes, so its template must be
/// active; its button hides it again.
class ResourcePopupUI : public Component {
public:
    Required<Image> resourceIcon;
    Required<TextExtended> amountLabel;
    Required<Button> closeButton;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    void Show(const std::string& resourceSprite, int amount);
};
