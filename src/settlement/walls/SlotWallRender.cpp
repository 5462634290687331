/*
 * Shows one wall place by switching between its empty plot, the standing wall and a see-through
 * preview. Wall and preview are both made from the same model node, and ShowWhatStands settles
 * which is visible after either changes. The work effects and the progress bar exist only where
 * the place has WallUpgradeSettings, so methods that use them check `currentWall` first.
 */
#include "settlement/walls/SlotWallRender.h"

#include "battle/sides/walls/Wall.h"
#include "battle/sides/walls/WallRender.h"
#include "engine/core/Strings.h"
#include "engine/render/drawables/Livery.h"
#include "engine/tweens/Tween.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "settlement/construction/Progress3DUI.h"
#include "settlement/walls/WallSettings.h"

namespace {

constexpr Color seeThrough{1, 1, 1, 0.55f};
constexpr Vec3 flatBeforePop{1.15f, 0.1f, 1.15f};
constexpr float secondsToPop = 0.55f;

} // namespace

SlotWallRender::SlotWallRender(const Ref<Node>& marker, const Ref<Node>& place, Ref<Node> model)
    : SlotMarker(marker, place), currentWall(place->Get<WallUpgradeSettings>()), model(std::move(model)) {
    if (currentWall) {
        dust = currentWall->dust->CreateEffect();
        cheer = currentWall->cheer->CreateEffect();
    }
    ShowWhatStands();
}

Ref<Wall> SlotWallRender::Wall() const {
    return wall;
}

void SlotWallRender::SetWall(int idSource, const WallData& data) {
    if (!model)
        return;
    // Its parts would be claimed by the next.
    wall.reset();
    model->SetActive(true);
    wall = Make<::Wall>(idSource, model, data, Side::First, PlaceNum, true);
    HidePreview();
}

void SlotWallRender::ShowPreview(const std::string& upgradeId) {
    if (!model)
        return;
    // The former preview goes before the next is made from the same model, as with the wall in
    // SetWall.
    previewWall.reset();
    previewWall = Make<WallRender>(model, Strings::ToLower(upgradeId), true);
    previewWall->Transform()->GetOrAdd<Livery>()->SetTint(seeThrough);
    ShowWhatStands();
}

void SlotWallRender::HidePreview() {
    previewWall.reset();
    ShowWhatStands();
}

void SlotWallRender::ShowWhatStands() {
    // The model is needed for the wall or the preview, and the preview wins over the wall. The
    // plot depends on the wall alone, so it stays visible under the preview of a first level.
    if (model)
        model->SetActive(wall || previewWall);
    if (wall)
        previewWall ? wall->Hide() : wall->Show();
    if (currentWall && currentWall->plot)
        currentWall->plot->SetActive(!wall);
}

void SlotWallRender::SetMarkers(bool shown) {
    if (!currentWall)
        return;
    for (const auto& marker : {currentWall->marker, currentWall->marker2})
        if (marker)
            marker->SetActive(shown);
}

void SlotWallRender::ShowWork(float progress, float secondsLeft) {
    if (!currentWall)
        return;
    currentWall->progressBar->GetNode().SetActive(true);
    currentWall->progressBar->SetProgress(progress, secondsLeft);
    // Can be called again with each new progress, so the effect is started only when it isn't
    // playing already.
    if (!dust->IsPlaying())
        dust->Execute();
}

void SlotWallRender::ShowWorkDone() {
    StopCountdown();
    if (wall) {
        // Starts at a tenth of the height and slightly too wide, then grows to full size with a
        // small overshoot from BackOut.
        wall->Transform()->SetLocalScale(flatBeforePop);
        Tween::Scale(wall->Transform(), Math::one, secondsToPop).Eased(Ease::BackOut);
    }
    if (cheer)
        cheer->Execute();
}

void SlotWallRender::StopCountdown() {
    // Ends the countdown but leaves Upgradestate, so IsUpgrading stays true for a place that was
    // merely hidden.
    Build.reset();
    if (!currentWall)
        return;
    dust->Stop();
    currentWall->progressBar->GetNode().SetActive(false);
}

void SlotWallRender::Hide() {
    SlotMarker::Hide();
    StopCountdown();
}
