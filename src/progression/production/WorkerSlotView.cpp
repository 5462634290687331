/*
 * Draws one worker place, either from its slot or as locked when there is none. The button's state
 * is set from the slot and the player's cards, and the ready mark follows the button.
 */
#include "progression/production/WorkerSlotView.h"

#include "progression/heroes/CardSpriteDB.h"

COMPONENT(WorkerSlotView, lockObj, imgSlot, txtLevel, levelBadge, mask, btnUpgrade, why, readyMark)

void WorkerSlotView::Refresh(const WorkerSlot* slot, const IGachaUserExtended& user,
                             const SpriteName& emptySprite) {
    lockObj->SetActive(!slot);
    btnUpgrade->interactable = slot && slot->CanLevelUp(user);
    // CanUpgrade reads the button, so this must come after the button is set.
    readyMark->SetActive(CanUpgrade());
    imgSlot->sprite = slot ? CardSpriteDB::GetSprite(slot->CardId()) : emptySprite;
    txtLevel->SetText(std::to_string(slot ? slot->Level : 0));
    levelBadge->overrideStyle = slot ? "" : "grey";
    mask->counter->GetNode().SetActive(slot);
    // A locked place ends here with an empty bar, because the lines below read the slot.
    if (!slot) {
        mask->SetProgress01(0, false);
        return why->SetKey("Tabs.NotYet");
    }
    const int cards = user.GetCardCount(slot->CardId()), needed = slot->CardsNeededForNextLevel();
    mask->SetProgress(cards, needed);
    why->SetKey("Cards.Missing", needed - cards);
}
