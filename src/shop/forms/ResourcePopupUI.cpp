#include "shop/forms/ResourcePopupUI.h"

COMPONENT(ResourcePopupUI, resourceIcon, amountLabel, closeButton)

void ResourcePopupUI::Awake() {
    closeButton->onClick.Add(*this, [this] { GetNode().SetActive(false); });
    GetNode().SetActive(false);
}

void ResourcePopupUI::Show(const std::string& resourceSprite, int amount) {
    resourceIcon->sprite = resourceSprite;
    amountLabel->AddValue(amount);
    GetNode().SetActive(true);
}
