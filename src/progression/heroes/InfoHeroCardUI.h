#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "player/cards/HeroCard.h"
#include "player/cards/IGachaUser.h"
#include "progression/cards/UpgradeEffectPlayer.h"
#include "screens/widgets/ProgressBarRectMask2D.h"

/// One of the abilities in a hero's window.
class HeroAbilityRow : public Component {
public:
    Required<Label> ability, amount;

    void Fields(FieldVisitor& v) override;
};

/// The window of one hero: abilities and post, a level for five cards, and leave from the post.
class InfoHeroCardUI : public Component {
public:
    Required<Image> imgIcon;
    Required<Label> txtTitle, txtLevel, txtPlace;
    Required<ProgressBarRectMask2D> progressMask;
    std::vector<Ref<HeroAbilityRow>> abilityRows;
    Required<Button> btnUpgrade, btnRemove;
    /// How many cards the next level still takes.
    Required<Label> missingCards;
    /// Tells a hero without a post where he gets one.
    Required<Node> wherePosts;
    Ref<UpgradeEffectPlayer> effectUpgrade;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    void Init(std::shared_ptr<HeroCard> card, Ref<IGachaUserExtended> inventory);
    void OnUpgrade();
    void OnRemove();

private:
    void RefreshLevelBar();
    void RefreshAbilities();
    void RefreshPlace();

    std::shared_ptr<HeroCard> data;
    Ref<IGachaUserExtended> user;
};
