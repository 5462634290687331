#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/paint/Box.h"
#include "engine/scene/OwnNode.h"
#include "engine/sound/SoundLibrary.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "progression/cards/GachaSystem.h"
#include "screens/widgets/VisibilityGate.h"

/// The roll button of the base page: shows the energy, draws a card, sends the card to where it is used, and
/// recharges.
class GachaButton : public Component {
public:
    Required<Button> button;
    Required<TextExtended> energyCounter;
    Required<Node> cardPrefab;
    /// Where a drawn card rests while it is shown.
    Required<Node> spawnPoint;
    /// Fills the grey button from below while it recharges.
    Required<Box> progressFill;
    Ref<ClipPlayer> effectAnimation;

    /// With less than the two seconds for which a card is shown, no card is ever seen to the end.
    float chargeDuration = 2;
    float popScaleDelta = 0.1f;
    float popTime = 0.3f;

    SoundName clickSound = "gachaClick";
    SoundName commonSound = "cardRarity1", uncommonSound = "cardRarity2", rareSound = "cardRarity3",
              epicSound = "cardRarity4", legendarySound = "cardRarity5";

    /// The button that woke last, or null.
    static Ref<GachaButton> Instance();
    /// Hides that button for a reason, or drops the reason.
    static void ShowButton(bool on, BlockerType blocker);

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    void Update() override;
    void OnDisable() override;

    void OnClick();
    void ForceUpdateEnergy();
    /// The pixel that energy flies to.
    Vec3 GetDestPosForEnergy() const { return button->GetNode().Position(); }

private:
    void FindPlayer();
    bool CanPay() const;
    void SetUsable(bool usable);
    void SetProgress(float share);
    void PlayRarityEffect(Rarity rarity);
    Routine Reveal(ResourceCard card);
    void SendAway(const Ref<Node>& card, const std::string& cardId);
    Routine Recharge();

    Ref<IGachaUser> player;
    std::optional<GachaSystem> gacha;
    OwnNode activeCard;
    Vec3 buttonOriginalScale{1};
    bool charging = false;
};
