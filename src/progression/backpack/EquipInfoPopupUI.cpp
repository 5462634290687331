#include "progression/backpack/EquipInfoPopupUI.h"

#include "progression/heroes/CardSpriteDB.h"

COMPONENT(EquipInfoPopupUI, imgIcon, txtDescription, btnClose)

void EquipInfoPopupUI::Awake() {
    btnClose->onClick.Add(*this, [this] { GetNode().Destroy(); });
}

void EquipInfoPopupUI::Init(const std::string& equipId) {
    imgIcon->sprite = CardSpriteDB::GetSprite(equipId);
    txtDescription->AddValue(equipId + "Dsc", true);
}
