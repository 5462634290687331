/*
 * Puts a sprite and an amount into the popup's two required parts.
 */
#include "shop/forms/ResourcePopupUI.h"

COMPONENT(ResourcePopupUI, resourceIcon, amountLabel)

void ResourcePopupUI::Show(const std::string& resourceSprite, int amount) const {
    resourceIcon->sprite = resourceSprite;
    amountLabel->AddValue(amount);
}
