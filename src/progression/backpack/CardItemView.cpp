/*
 * Fills a backpack tile and names its node after the id, by which the tile can be found and
 * pressed.
 */
#include "progression/backpack/CardItemView.h"

#include "engine/ui/controls/Button.h"
#include "progression/cards/CardInfoPopupUI.h"

COMPONENT(CardItemView, icon, countText)

void CardItemView::Init(const std::string& id, SpriteName picture, int count) {
    GetNode().name = id;
    icon->sprite = std::move(picture);
    countText->SetText(std::to_string(count));
    // The handler holds its own copy of the id, as the parameter is gone by the time of a tap.
    if (const auto button = GetNode().Get<Button>())
        button->onClick.Replace(*this, [id] { CardInfoPopupUI::Create(id, "Canvas"); });
}
