/*
 * Runs a house's countdown and shows its state. A tap or a resumed state leads to
 * `StartProducingCitizen`; `Update` then counts game time until `FinishProduction` hands the
 * settler to the manager. The saved start time belongs to `House`, while `spawnTimer` here is only
 * the running clock. The level badge has a routine of its own that follows what the camera sees,
 * and the panel is built at its first use.
 */
#include "settlement/buildings/houses/HouseRenderer.h"

#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/ui/elements/TextExtended.h"
#include "progression/production/WorldTap.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/houses/MaterialCutoffTimer.h"
#include "settlement/buildings/houses/UIHouseInfo.h"
#include "settlement/state/SettlementManager.h"

namespace {

/// Half the size of the box around a house.
constexpr float houseExtent = 0.65f;
constexpr double houseLookSeconds = 0.25;

} // namespace

COMPONENT(HouseRenderer, productionMarker, textCountdown, cutoffTimer, marker, levelIndicator, animationSpeed,
          textLevel, upgradeMarker, panelTaps, uiHouseInfoTemplate, offsetForCameraTarget,
          maxSettlementSpawnNotifyPool, maxSettlementSpawnNotifyOffset, soundNameStartProduction,
          soundNameFinishProduction, soundNameRefused)

void HouseRenderer::Awake() {
    house = GetNode().Get<House>();
    // The house's own tap calls a settler, while the taps in `panelTaps` open the panel.
    GetNode().GetOrAdd<WorldTap>()->onTap.Add(*this, [this] { OnHouseClicked(); });
    for (const auto& tap : panelTaps)
        tap->onTap.Add(*this, [this] { ShowHouseUI(); });
}

void HouseRenderer::Start() {
    if (levelIndicator)
        Run(ShowBadgeWhileSeen());
}

void HouseRenderer::Update() {
    if (textLevel)
        textLevel->AddValue(house->state->currentLevel);
    // Stays hidden in a full village, even where the gold would do.
    if (upgradeMarker)
        upgradeMarker->SetActive(house->CanUpgrade() && !house->manager->IsFull());
    if (!isProducingCitizen)
        return;
    spawnTimer += The<Clock>().Delta();
    if (spawnTimer >= house->GetSpawnInterval())
        FinishProduction();
    else
        ShowCountdown();
}

void HouseRenderer::OnHouseClicked() {
    if (!house->manager || !house->manager->IsInitialized)
        return;
    // Tested before the running clock, so a full village is announced even while a settler is on
    // his way. A further tap during production otherwise does nothing.
    if (house->manager->IsFull()) {
        TellFull();
        SoundPlayer::PlaySound(soundNameRefused);
    } else if (!isProducingCitizen) {
        StartProducingCitizen(0);
        SoundPlayer::PlaySound(soundNameStartProduction);
    }
}

void HouseRenderer::StartProducingCitizen(float partialElapsed) {
    spawnTimer = partialElapsed;
    isProducingCitizen = true;
    // Exactly 0 marks a new call, which saves the start time and posts the tutorial action. A
    // resumed one must keep its saved time.
    if (partialElapsed == 0)
        house->OnProductionStarted();
    HideAttentionMarker();
    if (productionMarker)
        productionMarker->SetActive(true);
    if (cutoffTimer)
        cutoffTimer->SetTimer(house->GetSpawnInterval(), spawnTimer);
    ShowCountdown();
}

void HouseRenderer::ShowAttentionMarker() {
    // Fullness can be asked only once the manager holds a state.
    if (marker && house->manager && house->manager->State && !house->manager->IsFull())
        marker->SetActive(true);
}

void HouseRenderer::HideAttentionMarker() {
    if (marker)
        marker->SetActive(false);
}

void HouseRenderer::ShowHouseUI() {
    if (!uiHouseInfoTemplate || !house->manager->uiCanvas)
        return;
    house->manager->MakeWayForPanel();
    // Built once and kept. The panel reads its values from the manager and the house, so both are
    // set before it is shown.
    if (!uiInstance) {
        uiInstance = Instantiate(uiHouseInfoTemplate, house->manager->uiCanvas)->Get<UIHouseInfo>();
        uiInstance->manager = house->manager;
        uiInstance->house = house;
    }
    uiInstance->ShowInfo();
    uiInstance->LookAt(GetNode().Position() + offsetForCameraTarget);
}

void HouseRenderer::OnUpgradeButtonPressed() const {
    if (house->UpgradeHouse())
        Console::Info("House upgraded to Level {}", house->state->currentLevel);
    else
        Console::Info("Upgrade failed (not enough gold or max level).");
}

bool HouseRenderer::IsInView(const Camera& camera, const Bounds& bounds) {
    return camera.Sees(bounds);
}

void HouseRenderer::ShowCountdown() {
    // Rounded up, so a running clock shows at least 1: with 0.2 seconds left it still says 1.
    if (textCountdown)
        textCountdown->AddValue(Math::CeilToInt(house->GetSpawnInterval() - spawnTimer));
}

void HouseRenderer::FinishProduction() {
    isProducingCitizen = false;
    if (productionMarker)
        productionMarker->SetActive(false);
    // Clears the saved start time, so that a later loading does not resume a settler who has
    // already come.
    house->OnProductionFinished();
    if (house->pointSpawnNewSettlement) {
        SoundPlayer::PlaySound(soundNameFinishProduction);
        house->manager->AddSettler(house->pointSpawnNewSettlement->Position());
    }
    // Comes after `AddSettler`, because this very settler may have filled the village, and then no
    // marker may ask for a tap.
    ShowAttentionMarker();
    if (house->manager->IsFull())
        TellFull();
}

void HouseRenderer::TellFull() const {
    if (maxSettlementSpawnNotifyPool)
        maxSettlementSpawnNotifyPool->SpawnNotify(GetNode().Position() + maxSettlementSpawnNotifyOffset);
}

bool HouseRenderer::IsSeen() const {
    const auto camera = Camera::Main();
    // The box's centre lies half its height above the node, so the box stands on the ground at the
    // house's position.
    return camera && IsInView(*camera, {GetNode().Position() + Math::up * houseExtent, Vec3(houseExtent)});
}

Routine HouseRenderer::ShowBadgeWhileSeen() {
    // The size set in the scene is kept before the badge shrinks to zero; every later growth aims
    // at it.
    const Vec3 fullScale = levelIndicator->LocalScale();
    // With a speed of 3, growing and shrinking take a third of a second each.
    const float seconds = 1 / animationSpeed;
    levelIndicator->SetLocalScale(Math::zero);
    while (true) {
        levelIndicator->SetActive(false);
        while (!IsSeen())
            co_await GameSeconds(houseLookSeconds);
        co_await GameSeconds(The<Random>().Range(2.f, 4.f));
        // The camera may have turned away during the 2 to 4 seconds, and then the wait begins
        // again.
        if (!IsSeen())
            continue;
        levelIndicator->SetActive(true);
        Tween::Scale(levelIndicator, fullScale, seconds).Eased(Ease::BackOut);
        // Waits before it looks, so the badge has time to grow fully before it can shrink.
        do
            co_await GameSeconds(seconds);
        while (IsSeen());
        Tween::Scale(levelIndicator, Math::zero, seconds);
        // The shrinking needs this time, since the next round starts by switching the badge off.
        co_await GameSeconds(seconds);
    }
}
