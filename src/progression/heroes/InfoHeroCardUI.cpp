/*
 * Shows one hero's card in a window and turns two buttons into changes of that card. Init has to
 * run before a button is pressed, since the handlers use the card and the inventory without a
 * check. After a change the affected parts are drawn again from the card, and the hero column is
 * refreshed because it shows the same heroes.
 */
#include "progression/heroes/InfoHeroCardUI.h"

#include "foundation/sound/SoundPlayer.h"
#include "player/GameData.h"
#include "progression/heroes/CardSpriteDB.h"
#include "progression/heroes/HeroTeamPanel.h"

COMPONENT(HeroAbilityRow, ability, amount)
COMPONENT(InfoHeroCardUI, imgIcon, txtTitle, txtLevel, txtPlace, progressMask, abilityRows, btnUpgrade,
          btnRemove, missingCards, wherePosts, effectUpgrade)

namespace {

// A place without a case of its own reads as "none", so a new post needs a case here or its hero
// looks unposted.
const char* KeyOfPlace(HeroPlace place) {
    switch (place) {
    case HeroPlace::Mill:
        return "mill";
    case HeroPlace::Field:
        return "field";
    case HeroPlace::Cutblock:
        return "cutblock";
    case HeroPlace::Battle:
        return "battle";
    default:
        return "none";
    }
}

// Looked up on every call, so the window also works where no column exists.
void RefreshHeroColumn() {
    if (const auto panel = The<GameData>().Objects.Get<HeroTeamPanel>())
        panel->RefreshAll();
}

} // namespace

void InfoHeroCardUI::Awake() {
    btnUpgrade->onClick.Add(*this, [this] { OnUpgrade(); });
    btnRemove->onClick.Add(*this, [this] { OnRemove(); });
}

void InfoHeroCardUI::Init(std::shared_ptr<HeroCard> card, Ref<IGachaUserExtended> inventory) {
    data = std::move(card);
    user = std::move(inventory);
    imgIcon->sprite = CardSpriteDB::GetSprite(data->Id);
    txtTitle->SetKey(data->Id);
    RefreshLevelBar();
    RefreshAbilities();
    RefreshPlace();
}

void InfoHeroCardUI::OnUpgrade() {
    // The card decides on the count and rises by itself; the inventory pays only afterwards, so a
    // refusal costs nothing.
    if (!data->TryUpgrade(user->GetCardCount(data->Id)))
        return;
    user->RemoveCards(data->Id, HeroCard::CardsPerLevel);
    // Follows the removal because the bar reads both the new level and the cards that are left.
    RefreshLevelBar();
    if (effectUpgrade)
        effectUpgrade->Play(imgIcon->GetNode());
    SoundPlayer::PlaySound("upgradeProd");
    RefreshAbilities();
    RefreshHeroColumn();
}

void InfoHeroCardUI::OnRemove() {
    data->Place = HeroPlace::None;
    RefreshPlace();
    RefreshHeroColumn();
}

void InfoHeroCardUI::RefreshLevelBar() {
    const int cards = user->GetCardCount(data->Id);
    txtLevel->SetKey("Cards.Level", data->Level);
    progressMask->SetProgress(cards, data->CardsNeededForNext());
    btnUpgrade->interactable = cards >= data->CardsNeededForNext();
    missingCards->SetKey("Cards.Missing", data->CardsNeededForNext() - cards);
}

void InfoHeroCardUI::RefreshAbilities() {
    auto abilities = data->EnumerateAbilities();
    // Abilities that give nothing are taken out first, so the others fill the rows from the top
    // without gaps.
    std::erase_if(abilities, [](const AbilityInfo& ability) { return ability.Value <= 0; });
    for (size_t i = 0; i < abilityRows.size(); ++i) {
        const auto& row = *abilityRows[i];
        // Rows are reused between refreshes, so surplus ones must be switched off and needed ones
        // on again.
        row.GetNode().SetActive(i < abilities.size());
        if (i >= abilities.size())
            continue;
        const auto& [key, value, percent] = abilities[i];
        row.ability->SetKey(key);
        // A share gets one decimal, as in 15.1%; a flat amount is written plainly, as in 2.
        row.amount->SetText(percent ? LocalizedShare(value, "0.0") : Strings::ToText(value));
    }
}

void InfoHeroCardUI::RefreshPlace() {
    txtPlace->SetKey(KeyOfPlace(data->Place));
    btnRemove->GetNode().SetActive(data->Place != HeroPlace::None);
    wherePosts->SetActive(data->Place == HeroPlace::None);
}
