#include "progression/cards/CardInfoPopupUI.h"

#include "progression/cards/GachaConfig.h"

COMPONENT_AFTER(CardInfoPopupUI, CardWindow, imgCard, txtRarity, txtDescription)

Ref<CardInfoPopupUI> CardInfoPopupUI::Create(const std::string& cardId, const std::string& canvasName) {
    const auto window =
        PutUp("UI/CardInfoPopupUI", "CardInfoPopupUI prefab missing", canvasName, canvasName + " not found");
    if (!window)
        return {};
    const auto popup = window->Get<CardInfoPopupUI>();
    popup->Init(cardId);
    return popup;
}

void CardInfoPopupUI::Init(const std::string& cardId) {
    imgCard->Show(cardId);
    txtRarity->SetKey("Cards." + EnumName(GachaConfig::RarityOf(cardId)));
    txtDescription->SetKey(cardId + "Dsc");
}
