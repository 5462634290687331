#pragma once

#include "player/cards/IGachaUser.h"
#include "progression/heroes/HeroCardButton.h"

/// The column of the player's heroes, found in `GameData::Objects`. A tap on a face opens the hero's window;
/// in select mode the column rises over all windows, shows only the free heroes, and a tap chooses one.
class HeroTeamPanel : public Component {
public:
    enum class Mode { Info, Select };

    std::vector<Ref<HeroCardButton>> cardButtons;
    Required<Node> popupPrefab, tipForSelectMode;
    Required<Button> closeSelectMode;
    /// Shown in select mode while no hero is free, in place of the pointer to the faces.
    Required<Node> tipNobodyFree, pointerToFaces;

    void Fields(FieldVisitor& v) override;
    void Update() override;

    void Init(Ref<IGachaUserExtended> inventory);
    /// The choice goes to `onChosen`, unless its owner has ended by then.
    void OpenSelectMode(const Tracked& owner, HeroCardButton::OnClick onChosen);
    void CloseSelectMode() { SetMode(Mode::Info); }
    void OpenInfoMode() { SetMode(Mode::Info); }
    void RefreshAll();
    void OnHeroClicked(std::shared_ptr<HeroCard> hero);

    Mode CurrentMode() const { return currentMode; }

private:
    void SetMode(Mode mode);

    Ref<IGachaUserExtended> user;
    Mode currentMode = Mode::Info;
    Event<std::shared_ptr<HeroCard>> onSelect;
};
