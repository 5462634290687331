/*
 * Puts the model of a wall on its place and plays what happens to it: health text, damage numbers
 * and the fall. Health turns each drop into a hit, ShowHit gathers the damage, and
 * ShowGatheredDamage empties the sum into one floating number and calls itself again by timer
 * until nothing has been gathered. The side is remembered, so that a model set later gets the same
 * colour. The place must carry the settings, as SetModel uses them unchecked.
 */
#include "battle/sides/walls/WallRender.h"

#include "battle/sides/walls/WallRenderSettings.h"
#include "battle/troops/views/DamageTimeShaderEffect.h"
#include "engine/core/Find.h"
#include "engine/render/drawables/Livery.h"
#include "engine/scene/Templates.h"
#include "engine/text/Wording.h"
#include "engine/tweens/Tween.h"
#include "foundation/sound/SoundPlayer.h"
#include "platform/Console.h"
#include "player/WallKind.h"
#include "screens/notices/FloatingAnimNotifyPool.h"

namespace {

// Applied to either side in turn, so neighbouring numbers start 0.8 apart.
constexpr float numbersAside = 0.4f;
constexpr double secondsBetweenNumbers = 0.35;
constexpr float secondsToSink = 0.2f;
// A scale, not a position: the model is squashed to a tenth of its height and spreads a little.
constexpr Vec3 sunken{1.05f, 0.1f, 1.2f};

/// An unknown kind is logged, and looks like the weakest.
WallModelData LookOf(const WallRenderSettings& settings, const std::string& id) {
    // The place's own list goes first, so it can replace the look of a known kind.
    if (const auto* own = FindBy(settings.models, &WallModelData::id, id))
        return *own;
    const auto* kind = WallKind::Find(id);
    if (!kind) {
        Console::Error("There is no model for the wall \"{}\"", id);
        kind = &WallKind::All().front();
    }
    return {.id = kind->id,
            .go = The<Templates>().Get(kind->look),
            .destroy = The<Templates>().Get(kind->fall)->Get<EffectCompoundSettings>()};
}

} // namespace

WallRender::WallRender(const Ref<Node>& place, const std::string& idModel, bool)
    : settings(place->Get<WallRenderSettings>()), textHealth(place->GetInChildren<Wording>()) {
    SetModel(idModel);
}

void WallRender::SetModel(const std::string& id) {
    currentIdModel = id;
    // Variants that are children of the place would stand there beside the new copy; templates
    // from elsewhere are left alone.
    for (const auto& variant : settings->models)
        if (variant.go->IsWithin(settings->GetNode()))
            variant.go->SetActive(false);

    const auto look = LookOf(*settings, id);
    currentModel = Instantiate(look.go, settings->GetNode());
    damageComponent = currentModel->GetInChildren<DamageTimeShaderEffect>();
    destruction = look.destroy ? look.destroy : settings->destroy;
    Show();
    SetSide(side);
}

// Any side but Second is shown in blue, None included.
void WallRender::SetSide(Side next) {
    side = next;
    if (currentModel)
        currentModel->GetOrAdd<Livery>()->SetSide(side == Side::Second ? "red" : "blue");
}

void WallRender::ShowSurrender(Side conqueror) {
    SetSide(conqueror);
    if (textHealth)
        textHealth->SetText("");
}

void WallRender::SetShown(bool shown) {
    if (currentModel)
        currentModel->SetActive(shown);
}

void WallRender::Health(float currentAmount, float) {
    // The amount starts at -1, so the first value only sets the text. Nor is a hit shown once the
    // previous amount was zero or less.
    if (const float before = std::exchange(prevHealthAmount, currentAmount); before > 0)
        ShowHit(before - currentAmount);
    if (textHealth)
        textHealth->SetText(std::to_string(std::max(Math::Truncate(currentAmount), 1)));
}

void WallRender::ShowHit(float damage) {
    if (damageComponent)
        damageComponent->TakeDamage();
    // With no fresh number the hit is shown at once; otherwise the running timer picks up the sum.
    // Hits of 2, 3 and 4 together give "-2" and then "-7".
    gatheredDamage += damage;
    if (!numberIsFresh)
        ShowGatheredDamage();
    if (!settings->damageAudioName.empty())
        SoundPlayer::PlaySound(settings->damageAudioName);
}

void WallRender::ShowGatheredDamage() {
    // The sum is emptied before the checks, so damage that cannot be shown, as with a hidden
    // model, is dropped and not added to a later number.
    const float damage = std::exchange(gatheredDamage, 0.f);
    numberIsFresh = damage > 0 && currentModel && currentModel->ActiveInHierarchy() &&
                    settings->poolDamageAmount && settings->sourcePointDamageAmount;
    if (!numberIsFresh)
        return;
    sideOfNumber = -sideOfNumber;
    const Vec3 aside = Math::right * numbersAside * sideOfNumber;
    // Rounded up, so that even a hit of 0.2 shows as 1 and not as 0.
    settings->poolDamageAmount->SpawnNotifyAnim(settings->sourcePointDamageAmount->Position() + aside,
                                                std::to_string(Math::CeilToInt(damage)));
    // If nothing is gathered by then, the call clears numberIsFresh and the chain ends.
    Timer::In(*this, secondsBetweenNumbers, [this] { ShowGatheredDamage(); });
}

void WallRender::Dead(std::function<void()> onDead) {
    SoundPlayer::PlaySound("wall_destroy");
    if (textHealth)
        textHealth->SetText("");
    if (currentModel)
        Tween::Scale(currentModel, sunken, secondsToSink).Eased(Ease::QuadIn);

    // Made at the first fall and kept, so a later call plays the same effect again.
    if (!effectDestroy && destruction)
        effectDestroy = destruction->CreateEffectOnCopy();
    if (effectDestroy)
        effectDestroy->Execute(settings->GetNode().Position(), settings->GetNode().Rotation());
    // Waits as long as the sinking takes, so the caller does not clear the wall away in the middle
    // of it.
    if (onDead)
        onDelayDead = Timer::In(*this, secondsToSink, std::move(onDead));
}
