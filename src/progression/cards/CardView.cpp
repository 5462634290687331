/*
 * Draws a card from its id and, as a separate step, links it to its description. A view that was
 * only shown and never given `Init` does not react to taps.
 */
#include "progression/cards/CardView.h"

#include "engine/ui/controls/Button.h"
#include "player/cards/GachaConfig.h"
#include "progression/cards/CardInfoPopupUI.h"
#include "progression/heroes/CardSpriteDB.h"

COMPONENT(CardView, img, txtName, frame, frameStyles)

void CardView::Show(const std::string& id) {
    SetSprite(CardSpriteDB::GetSprite(id));
    if (txtName)
        txtName->SetKey(id);
    // The rarity is the index, so `frameStyles` needs its styles in the order of the enum.
    if (frame)
        frame->style = frameStyles[static_cast<size_t>(GachaConfig::RarityOf(id))];
}

void CardView::Init(std::string id) {
    cardId = std::move(id);
    if (const auto button = GetNode().Get<Button>())
        button->onClick.Replace(*this, [this] { OpenInfo(); });
}

void CardView::OpenInfo() const {
    CardInfoPopupUI::Create(cardId, "CanvasBaza");
}
