/*
 * Sells a random card for energy. `Update` looks for the player until there is one and then keeps
 * the button usable while the energy suffices. A click rolls the card at once and starts two
 * routines side by side: `Reveal` shows the card and sends it off to its marker, and `Recharge`
 * locks the button while its bar fills. `charging` is what they share with the rest: while it is
 * set, clicks are refused and `Update` leaves the button alone.
 */
#include "progression/cards/GachaButton.h"

#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "foundation/sound/SoundPlayer.h"
#include "player/GameData.h"
#include "player/cards/GachaConfig.h"
#include "progression/cards/CardView.h"
#include "progression/heroes/CardSpriteDB.h"
#include "screens/registry/GameInfoRegistredObject.h"
#include "screens/tips/RefusalTip.h"

COMPONENT(GachaButton, button, energyCounter, cardPrefab, spawnPoint, progressFill, effectAnimation,
          chargeDuration, popScaleDelta, popTime, clickSound, commonSound, uncommonSound, rareSound,
          epicSound, legendarySound)

namespace {

// Once revealed, a card with a marker is gone after about 2 + 0.3 + 0.3 = 2.6 seconds; without one
// the flight is left out.
constexpr float secondsShown = 2, secondsOfFlight = 0.3f, secondsOfShrinking = 0.3f;
constexpr float sizeOnArrival = 0.45f;

struct LatestGachaButton : Ref<GachaButton> {};

/// The pixel at which a node of the interface or of the world is seen.
std::optional<Vec3> SeenAt(const Ref<Node>& node) {
    // A node of the interface is taken to be in pixels already; one of the world has to go through
    // the camera, and without a camera there is no answer.
    if (node->Get<RectTransform>())
        return node->Position();
    if (const auto camera = Camera::Main())
        return Vec3(Vec2(camera->WorldToScreenPoint(node->Position())), 0);
    return {};
}

} // namespace

Ref<GachaButton> GachaButton::Instance() {
    return The<LatestGachaButton>();
}

void GachaButton::ShowButton(bool on, BlockerType blocker) {
    if (const auto gate = Instance() ? Instance()->GetNode().Get<VisibilityGate>() : nullptr)
        gate->Visible(on, blocker);
}

void GachaButton::Awake() {
    // The button that woke last is the one that `Instance` answers.
    The<LatestGachaButton>() = {*this};
    // Read once, before any pop has changed it, so that each pop returns to the same size.
    buttonOriginalScale = button->GetNode().LocalScale();
    button->onClick.Add(*this, [this] { OnClick(); });
}

void GachaButton::OnEnable() {
    // `charging` is still set if the button was switched off before its bar was full. The charge
    // then starts over from the beginning, as otherwise nothing would clear the flag.
    if (charging)
        Run(Recharge());
}

void GachaButton::OnDisable() {
    activeCard.reset();
    if (effectAnimation) {
        effectAnimation->Stop();
        // Puts the effect back to its first frame, so that it does not reappear halfway through.
        effectAnimation->Sample(effectAnimation->DefaultClip(), 0);
    }
}

void GachaButton::Update() {
    if (!player)
        FindPlayer();
    // During a charge the bar belongs to `Recharge`, and `SetUsable` would throw it back to 0 or
    // 1.
    if (player && !charging)
        SetUsable(CanPay());
    // The tip answers only for missing energy, so it stays off while the button is merely
    // charging.
    if (const auto noEnergy = button->GetNode().Get<RefusalTip>())
        noEnergy->SetEnabled(!CanPay());
}

void GachaButton::FindPlayer() {
    // Assigns and tests in one: while no player is registered, `player` stays null and `Update`
    // tries again next frame.
    if (!(player = The<GameData>().Objects.Get<IGachaUser>()))
        return;
    gacha.emplace(player);
    ForceUpdateEnergy();
    CardSpriteDB::PreparePictures();
}

bool GachaButton::CanPay() const {
    return player && player->Energy() >= GachaConfig::ClickCost;
}

void GachaButton::ForceUpdateEnergy() {
    if (player)
        energyCounter->AddValue(player->Energy());
}

void GachaButton::SetUsable(bool usable) {
    // Comes before `SetProgress`, which reads `interactable` to decide whether the bar is seen.
    button->interactable = usable;
    SetProgress(usable ? 1 : 0);
}

void GachaButton::SetProgress(float share) {
    progressFill->fill = Math::Clamp01(share);
    // A usable button is gold by itself, and has to be seen giving under the finger.
    progressFill->GetNode().SetActive(!button->interactable);
}

void GachaButton::OnClick() {
    // Checked again here, since the energy may have changed after `Update` last set the button.
    if (!CanPay() || charging)
        return;
    SoundPlayer::PlaySound(clickSound);
    const ResourceCard card = gacha->Roll();
    // After the roll, so that the counter shows what is left.
    ForceUpdateEnergy();
    PlayRarityEffect(card.Rarity);
    Run(Reveal(card));
    Run(Recharge());
}

void GachaButton::PlayRarityEffect(Rarity rarity) {
    if (effectAnimation) {
        effectAnimation->Stop();
        effectAnimation->Play("craftCard_" + EnumName(rarity) + "_effect");
    }
    // In the order of `Rarity`, which serves as the index. An empty name means that this rarity
    // has no sound.
    const std::array byRarity{commonSound, uncommonSound, rareSound, epicSound, legendarySound};
    if (const auto& sound = byRarity[static_cast<size_t>(rarity)]; !sound.empty())
        The<Sounds>().Play(sound);
}

// Takes the card by value, because the routine goes on after `OnClick` has returned.
Routine GachaButton::Reveal(ResourceCard card) {
    const Ref<Node> shown = activeCard = Instantiate(cardPrefab, spawnPoint);
    if (const auto view = shown->Get<CardView>()) {
        view->Show(card.Id);
        // A card without a picture is still shown, but a tap on it opens nothing.
        if (!view->img->sprite.empty())
            view->Init(card.Id);
    }
    // Cards below epic share the clip of the common one; epic and above have their own.
    if (const auto clips = shown->Get<ClipPlayer>())
        clips->Play("craftCard_" + EnumName(card.Rarity >= Rarity::Epic ? card.Rarity : Rarity::Common));

    co_await GameSeconds(secondsShown);
    // The card may have been destroyed during the wait.
    if (shown)
        SendAway(shown, card.Id);
}

void GachaButton::SendAway(const Ref<Node>& card, const std::string& cardId) {
    const Tween way = Tween::Sequence(*card);
    const auto marker = GameInfoRegistredObject::Find(cardId);
    // With no marker for this card, or no way to tell where it is seen, the flight is skipped and
    // the card shrinks where it is.
    if (const auto destination = marker ? SeenAt(marker->GetNode()) : std::nullopt) {
        // Move and scale run together, so the card arrives at 0.45 of full scale after 0.3
        // seconds.
        way.Append(Tween::Move(card, *destination, secondsOfFlight).Eased(Ease::QuadIn))
            .Join(Tween::Scale(card, Vec3(sizeOnArrival), secondsOfFlight).Eased(Ease::QuadIn))
            .AppendCall([card, marker] {
                PlayEffect("effects/ui/Sparkle", card->Position(), card->Parent());
                // Looked at again on arrival, as the marker may have gone during the flight.
                if (marker && marker->GetNode().Parent())
                    Tween::PunchScale(marker->GetNode().Parent(), Vec3(0.2f), 0.45f, 6);
            });
    }
    way.Append(Tween::Scale(card, Math::zero, secondsOfShrinking).Eased(Ease::BackIn))
        .OnComplete(*this, [this] { activeCard.reset(); });
}

Routine GachaButton::Recharge() {
    charging = true;
    button->interactable = false;
    // Counts the current frame in from the start. With a duration of 2 seconds, 0.5 seconds fill a
    // quarter of the bar. A duration of zero never enters the loop, so there is no division by it.
    for (float elapsed = The<Clock>().Delta(); elapsed < chargeDuration; elapsed += The<Clock>().Delta()) {
        SetProgress(elapsed / chargeDuration);
        co_await NextFrame();
    }
    // Asks anew, since the energy may have run short or come back during the charge.
    SetUsable(CanPay());
    charging = false;

    const Ref<Node> node = button->GetNode();
    // Shrinks and springs back in `popTime` altogether: a delta of 0.2 goes down to 0.8 of the
    // original scale and then back to it.
    Tween::Sequence(*node)
        .Append(Tween::Scale(node, buttonOriginalScale * (1 - popScaleDelta), popTime / 2))
        .Append(Tween::Scale(node, buttonOriginalScale, popTime / 2).Eased(Ease::BackOut));
}
