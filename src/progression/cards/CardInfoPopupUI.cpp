/*
 * Puts up the window for one card and fills it from the card's id: picture, rarity and the text
 * under the id with "Dsc" added, as "gateKeyDsc" for "gateKey".
 */
#include "progression/cards/CardInfoPopupUI.h"

#include "foundation/ui/Screen.h"
#include "player/cards/GachaConfig.h"

COMPONENT(CardInfoPopupUI, imgCard, txtRarity, txtDescription)

Ref<CardInfoPopupUI> CardInfoPopupUI::Create(const std::string& cardId, const std::string& canvasName) {
    const auto window = Screen::PutUp("UI/CardInfoPopupUI", canvasName);
    if (!window)
        return {};
    const auto popup = window->Root()->Get<CardInfoPopupUI>();
    popup->Init(cardId);
    return popup;
}

void CardInfoPopupUI::Init(const std::string& cardId) {
    // `Show` and not `Init`, so that a tap on the card in this window does not open the window
    // again.
    imgCard->Show(cardId);
    txtRarity->SetKey(GachaConfig::NameOf(GachaConfig::RarityOf(cardId)));
    txtDescription->SetKey(cardId + "Dsc");
}
