/*
 * Switches the nodes of one place between whole model, preview, fires and ruin, with the sounds
 * and effects that belong to them. The constructor sets the starting look, Hurt shows a wound, and
 * Destruction hides both models and leaves the ruin in the conqueror's colours. The nodes belong
 * to the place's settings; this code turns them on and off and dresses them.
 */
#include "battle/sides/buildings/BuildingRender.h"

#include "battle/troops/components/ProgressLineRenderComponent.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/render/drawables/SpriteRenderer.h"
#include "foundation/effects/VibrationTessaron.h"
#include "foundation/sound/SoundPlayer.h"
#include "screens/notices/FloatingAnimNotifyPool.h"

namespace {

/// Faint, because a building is large and under siege is hit several times a second.
constexpr Color flashColor = Color::Hex(0xFFFFFF, 0.3f);
constexpr float flashSeconds = 0.14f;

} // namespace

BuildingRender::BuildingRender(Ref<BuildingRenderSettings> given, Side side, bool recolors)
    : settings(std::move(given)), place(settings->GetNode()), recolors(recolors),
      healthBarPattern(side == Side::Second ? settings->healthBarSide2 : settings->healthBarSide1) {
    Recolor(side);
    SetShown(Side::First, side != Side::None);
    SetShown(Side::None, side == Side::None);
    // A preview leaves old fires and ruins as they are, and is dressed directly because Recolor
    // ignores Side::None.
    if (side != Side::None)
        ClearAway();
    else if (recolors)
        Dress(settings->previewBuildingModel, Side::First);
}

// The place may still show what became of the building before.
void BuildingRender::ClearAway() const {
    LightFires(0);
    if (settings->ruin)
        settings->ruin->SetActive(false);
}

void BuildingRender::LightFires(int burning) const {
    // Fires past the count are switched off too, so 0 puts all of them out.
    for (int i = 0; i < std::ssize(settings->fires); ++i)
        settings->fires[i]->SetActive(i < burning);
}

void BuildingRender::Recolor(Side side) {
    if (side == Side::None || !recolors)
        return;
    Dress(settings->normalBuildingModel, side);
    for (const auto& sprite : settings->normalBuildingModel->GetAllInChildren<SpriteRenderer>(Among::All))
        sprite->sortingOrder = settings->orderDraw;
}

void BuildingRender::Dress(const Ref<Node>& model, Side side) const {
    if (model)
        model->GetOrAdd<Livery>()->SetSide(side == Side::Second ? settings->renderImageSide2
                                                                : settings->renderImageSide1);
}

void BuildingRender::ChangeSide(Side side) {
    SoundPlayer::PlaySound("captured_building");
    Recolor(side);
}

void BuildingRender::SetShown(Side side, bool shown) {
    // Both real sides share the normal model, so Hide(Side::First) also hides a building of the
    // second side.
    if (const auto model =
            side == Side::None ? settings->previewBuildingModel : settings->normalBuildingModel)
        model->SetActive(shown);
}

void BuildingRender::Hurt(float damage, float healthLeft01) {
    if (const auto clips = settings->normalBuildingModel->Get<ClipPlayer>())
        clips->Restart("hit");
    if (const auto livery = settings->normalBuildingModel->Get<Livery>())
        livery->Flash(flashSeconds, flashColor);
    if (const auto numbers = settings->poolDamageAmount)
        numbers->SpawnNotifyAnim(numbers->GetNode().Position(), std::to_string(Math::CeilToInt(damage)));
    // Rounding up lights a fire at the first scratch: with three fires, 0.9 left gives ceil(0.3) =
    // 1, and 0.5 left gives ceil(1.5) = 2.
    LightFires(Math::CeilToInt((1 - healthLeft01) * static_cast<float>(settings->fires.size())));
    ShowLossOnBar(healthBar, healthLeft01, settings->normalBuildingModel, {"Canvas", healthBarPattern});
}

void BuildingRender::Destruction(Side conqueror) {
    SoundPlayer::PlaySound("colony_destroy");
    // Made at the first fall and kept, so a later fall shown by this renderer reuses the same
    // effect.
    if (!destructionBuildingEffect && settings->destructionBuilding)
        destructionBuildingEffect = settings->destructionBuilding->CreateEffectOnCopy();
    if (destructionBuildingEffect)
        destructionBuildingEffect->Execute(settings->normalBuildingModel->Position(), Math::noTurn);
    VibrationTessaron::Explosion2();

    Hide(Side::First);
    Hide(Side::None);
    LightFires(0);
    // Building::Capture returns before Hurt once the health is used up, so the blow that fells a
    // house does not bring the bar back.
    healthBar.reset();
    if (settings->ruin) {
        settings->ruin->SetActive(true);
        Dress(settings->ruin, conqueror);
    }
}
