/*
 * Fills one row from a hero's data and routes its click to the caller.
 */
#include "progression/heroes/HeroCardButton.h"

COMPONENT(HeroCardButton, icon, imgIcon, txtLevel, progressMask, busyImage, readyMark)

void HeroCardButton::Bind(std::shared_ptr<HeroCard> card, SpriteName sprite, int ownedCards, bool isBusy,
                          OnClick onClick) {
    icon->GetNode().SetActive(true);
    imgIcon->sprite = std::move(sprite);
    txtLevel->SetText(std::to_string(card->Level));
    progressMask->SetProgress(ownedCards, card->CardsNeededForNext());
    busyImage->SetActive(isBusy);
    readyMark->SetActive(ownedCards >= card->CardsNeededForNext());
    // Rows are bound again at every refresh, so the handler is replaced, not added. It shares
    // ownership of the card.
    icon->onClick.Replace(*this, [card, onClick = std::move(onClick)] {
        if (onClick)
            onClick(card);
    });
}
