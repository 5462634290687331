/*
 * Runs the common part of a building's panel, while derived classes supply the level, the cost,
 * the upgrade and the values. `ShowInfo` switches the node on, which refreshes the texts and puts
 * up the blocker; `Update` then refreshes them each frame. `HideInfo` only starts the closing: the
 * node goes off when the animator reports "closed", or at once without a live animator. `manager`
 * must be set before the panel is shown, since `OnEnable` already uses it.
 */
#include "settlement/buildings/UIBuildingInfo.h"

#include "engine/animation/Animator.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/controls/Button.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/ui/elements/TextExtended.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/state/SettlementManager.h"

void UIBuildingInfo::Fields(FieldVisitor& v) {
    v.All("animator, portrait, textLevel, textUpgradeCost, nextLevelParts, buttonUpgrade, buttonClose",
          animator, portrait, textLevel, textUpgradeCost, nextLevelParts, buttonUpgrade, buttonClose);
    v.All("blockerTemplate, blockerDistanceFromCamera, blockerScale", blockerTemplate,
          blockerDistanceFromCamera, blockerScale);
    v.All("soundNameOpen, soundNameClose, soundNameUpgrade, soundNameNoResourcesForUpgrade", soundNameOpen,
          soundNameClose, soundNameUpgrade, soundNameNoResourcesForUpgrade);
}

void UIBuildingInfo::Awake() {
    buttonUpgrade->onClick.Add(*this, [this] { OnUpgradeClicked(); });
    buttonClose->onClick.Add(*this, [this] { OnCloseClicked(); });
    if (animator)
        animator->onEvent.Add(*this, [this](const std::string& text) {
            if (text == "closed")
                OnAnimationHideComplete();
        });
}

void UIBuildingInfo::OnEnable() {
    UpdateUI();
    CreateBlocker();
}

void UIBuildingInfo::OnDisable() {
    // The blocker hangs under the camera and not under the panel, so it would stay behind if it
    // were not dropped here.
    blockerInstance.reset();
    // The animator forgets a closing that is cut short with its page.
    if (std::exchange(isClosing, false))
        GetNode().SetActive(false);
}

void UIBuildingInfo::CreateBlocker() {
    // The base camera goes first, and the main camera stands in for it. With neither, or without a
    // template, the panel opens without a blocker.
    const auto camera = manager->cameraBaseSwipe ? manager->cameraBaseSwipe->Camera() : Camera::Main();
    if (!blockerTemplate || !camera)
        return;
    blockerInstance = Instantiate(blockerTemplate, camera->GetNode());
    blockerInstance->SetLocalPosition(Math::forward * blockerDistanceFromCamera);
    blockerInstance->SetLocalScale(blockerScale);
}

void UIBuildingInfo::Update() {
    // Each showing of the page opens the panel of a running build, also while this one is still open.
    manager->MakeWayForPanel();
    UpdateUI();
}

void UIBuildingInfo::ShowInfo() {
    SoundPlayer::PlaySound(soundNameOpen);
    GetNode().SetAsLastSibling();
    GetNode().SetActive(true);
}

void UIBuildingInfo::HideInfo() {
    // A panel that is already off makes no sound and leaves the camera alone.
    if (!GetNode().ActiveSelf())
        return;
    SoundPlayer::PlaySound(soundNameClose);
    if (manager->cameraBaseSwipe)
        manager->cameraBaseSwipe->LookBack();
    // Set before the node can go off, because `OnDisable` reads and clears it.
    isClosing = true;
    if (animator && animator->IsLive())
        animator->SetTrigger("Close");
    else
        OnAnimationHideComplete();
}

void UIBuildingInfo::LookAt(Vec3 point) const {
    if (manager->cameraBaseSwipe)
        manager->cameraBaseSwipe->LookAt(point, 0.5f);
}

void UIBuildingInfo::UpdateUI() {
    const auto cost = NextLevelCost();
    textLevel->AddValue(Level());
    for (const auto& part : nextLevelParts)
        part->SetActive(cost.has_value());
    if (cost)
        textUpgradeCost->AddValue(*cost);
    // At the highest level there is no cost, so `CanPay` is not asked and the button is off.
    buttonUpgrade->interactable = cost && manager->CanPay(*cost);
    ShowValues();
}

void UIBuildingInfo::OnUpgradeClicked() {
    // `Upgrade` itself decides whether it succeeds; its answer picks the sound, and only a success
    // makes the portrait jump.
    const bool upgraded = Upgrade();
    SoundPlayer::PlaySound(upgraded ? soundNameUpgrade : soundNameNoResourcesForUpgrade);
    if (upgraded)
        OnUpgradeSuccess();
}

void UIBuildingInfo::OnUpgradeSuccess() {
    if (portrait)
        Tween::PunchScale(portrait, Vec3(0.25f), 0.45f, 6, 0.4f).Unscaled();
    UpdateUI();
}
