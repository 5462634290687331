/*
 * Fills the window from the id alone: "reload" gives its picture and the text "reloadDsc".
 */
#include "progression/backpack/EquipInfoPopupUI.h"

#include "progression/heroes/CardSpriteDB.h"

COMPONENT(EquipInfoPopupUI, imgIcon, txtDescription)

void EquipInfoPopupUI::Init(const std::string& equipId) {
    imgIcon->sprite = CardSpriteDB::GetSprite(equipId);
    txtDescription->AddValue(equipId + "Dsc", true);
}
