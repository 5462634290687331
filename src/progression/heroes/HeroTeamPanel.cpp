/*
 * Shows the heroes of the player's inventory in a fixed set of rows and sends a tap either to the
 * hero's window or to whoever asked for a choice. Update waits for the inventory and Init then
 * subscribes to it. Mode changes and new cards both end in RefreshAll, which rebuilds the whole
 * column.
 */
#include "progression/heroes/HeroTeamPanel.h"

#include "engine/scene/Templates.h"
#include "engine/ui/Height.h"
#include "foundation/ui/Screen.h"
#include "platform/Console.h"
#include "player/GameData.h"
#include "player/cards/HeroTeam.h"
#include "progression/heroes/CardSpriteDB.h"
#include "progression/heroes/InfoHeroCardUI.h"

COMPONENT(HeroTeamPanel, cardButtons, popupPrefab, tipForSelectMode, closeSelectMode, tipNobodyFree,
          pointerToFaces)

void HeroTeamPanel::Update() {
    // A set user also marks the panel as ready, so the search stops after the first success.
    if (user)
        return;
    if (const auto inventory = The<GameData>().Objects.Get<IGachaUserExtended>()) {
        The<GameData>().Objects.Registry(*this);
        Init(inventory);
    }
}

void HeroTeamPanel::Init(Ref<IGachaUserExtended> inventory) {
    user = std::move(inventory);
    user->OnGetCard().Replace(*this, [this](const std::string&) { RefreshAll(); });
    closeSelectMode->onClick.Replace(*this, [this] { CloseSelectMode(); });
    OpenInfoMode();
}

void HeroTeamPanel::OpenSelectMode(const Tracked& owner, HeroCardButton::OnClick onChosen) {
    onSelect.Set(owner, std::move(onChosen));
    SetMode(Mode::Select);
    GetNode().SetAsLastSibling();
}

void HeroTeamPanel::SetMode(Mode mode) {
    currentMode = mode;
    tipForSelectMode->SetActive(mode == Mode::Select);
    Height::Set(GetNode(), mode == Mode::Select ? Heights::overWindow : Heights::page);
    RefreshAll();
}

void HeroTeamPanel::RefreshAll() {
    // A mode can be set before the inventory is there.
    if (!user)
        return;
    // The row moves on only for a hero that is shown, so skipped heroes leave no gaps.
    auto row = cardButtons.begin();
    for (const auto& hero : user->Heroes().List) {
        if (currentMode == Mode::Select && hero->Place != HeroPlace::None)
            continue;
        if (row == cardButtons.end()) {
            Console::Error("HeroTeamPanel: not enough CardButtons in list!");
            break;
        }
        (*row)->GetNode().SetActive(true);
        (*row++)->Bind(hero, CardSpriteDB::GetSprite(hero->Id), user->GetCardCount(hero->Id), false,
                       [this](auto clicked) { OnHeroClicked(clicked); });
    }
    // A row that has not moved means that no hero was shown.
    const bool nobodyFree = row == cardButtons.begin();
    tipNobodyFree->SetActive(nobodyFree);
    pointerToFaces->SetActive(!nobodyFree);
    // The rows left over may still show heroes from an earlier refresh.
    for (; row != cardButtons.end(); ++row)
        (*row)->Empty();
}

void HeroTeamPanel::OnHeroClicked(std::shared_ptr<HeroCard> hero) {
    if (currentMode == Mode::Info) {
        const auto window = Screen::Leave(Make<Screen>(popupPrefab, GetNode().Parent()));
        return window->Root()->Get<InfoHeroCardUI>()->Init(hero, user);
    }
    // The listener acts first, so the refresh on closing already shows what it changed.
    onSelect.Raise(hero);
    CloseSelectMode();
}
