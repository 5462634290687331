/*
 * Takes the panels of the turret quest through one shared cycle. Update calls Pick until there is
 * something to show, sits out the animations, and then either leaves because IsOver holds or shows
 * and refreshes the panel. The derived panels supply those steps, and the two that count wins
 * share ShowWins.
 */
#include "naval/meta/quests/ProgressPanels.h"

#include "platform/time/Clock.h"
#include "player/quests/StartBattle.h"

namespace Tessaron {

void ProgressPanel::Fields(FieldVisitor& v) {
    QuestPanel::Fields(v);
    v.All("counter, progressBar, unlockWins", counter, progressBar, unlockWins);
}

REGISTER_COMPONENT(TurretModeLockUIPanel);
COMPONENT(TurretModeLockQuestSettings, counter, unlockWins, AnchorID)
COMPONENT_AFTER(TurretModeChestUIPanel, ProgressPanel, btnBattleStart, btnOpenChest)
COMPONENT_AFTER(TurretNextChestUIPanel, ProgressPanel, leftTime)

void ProgressPanel::Update() {
    // Once true, this stays true and Pick is not called again. If the object disappears later,
    // IsOver has to notice it.
    hasPicked = hasPicked || Pick();
    if (!hasPicked || Is(Visibility::Showing) || Is(Visibility::Hiding))
        return;
    if (IsOver())
        return Leave();
    if (Is(Visibility::Hidden))
        visible->Show();
    // Runs in the same frame as Show, so the panel already opens with its values.
    Refresh();
}

void ProgressPanel::ShowWins(int currentWins, int maxWins) {
    counter->AddValue(currentWins, maxWins, false);
    if (unlockWins)
        unlockWins->AddValue(maxWins);
    // With 3 of 10 wins the share is 0.3. The comparison also spares a maximum of 0 the division,
    // and gives the full bar for which the lock panel waits before it leaves.
    const float share =
        currentWins >= maxWins ? 1 : static_cast<float>(currentWins) / static_cast<float>(maxWins);
    Bar().SetCurrentLenght(share, true);
}

bool TurretModeLockUIPanel::Pick() {
    if (!KeyMode)
        KeyMode = World().Get<Quests::KeyTurretMode>([](const auto& key) { return !key.IsDone(); });
    return static_cast<bool>(KeyMode);
}

bool TurretModeLockUIPanel::IsOver() const {
    // A panel in view stays until its bar has run full.
    return !IsInWorld(KeyMode) ||
           (KeyMode->IsDone() && (Is(Visibility::Hidden) || Bar().CurrentLenght() >= 1));
}

void TurretModeChestUIPanel::Start() {
    btnBattleStart->onClick.Add(
        *this, [] { The<GameData>().Messages.Add(Quests::StartBattle{ModeBattle::RotateTowerCannon}); });
    btnOpenChest->onClick.Add(*this, [this] { Unlock(); });
}

bool TurretModeChestUIPanel::PickKey() {
    if (!KeyChest)
        KeyChest = World().Get<Quests::KeyTurretModeChest>();
    return static_cast<bool>(KeyChest);
}

bool TurretModeChestUIPanel::Pick() {
    // The key comes first, because its id decides which locked chest belongs to it. A chest
    // without a lock fits any key.
    if (PickKey())
        chest = World().Get<Quests::Chest>([this](const Quests::Chest& each) {
            return !each.IsEmpty() && (!each.lockChest || each.lockChest->key == KeyChest->id);
        });
    return static_cast<bool>(chest);
}

void TurretModeChestUIPanel::Refresh() {
    if (!PickKey())
        return;
    ShowWins(KeyChest->currentWins, KeyChest->maxWins);
    const bool isEarned = KeyChest->currentWins == KeyChest->maxWins;
    btnBattleStart->GetNode().SetActive(!isEarned);
    btnOpenChest->GetNode().SetActive(isEarned);
}

void TurretModeChestUIPanel::Unlock() {
    if (!chest)
        return;
    chest->space = Quests::Player::space;
    // The open lock lets SpawnChestAwardUIScreen show the chest. This panel stays until the chest
    // is empty.
    if (chest->lockChest)
        chest->lockChest->state = Quests::Lock::State::Open;
    btnOpenChest->GetNode().SetActive(false);
}

bool TurretNextChestUIPanel::Pick() {
    if (!CreatorKey)
        CreatorKey = World().Get<Quests::CreatorKeyChestTurretMode>();
    return static_cast<bool>(CreatorKey);
}

void TurretNextChestUIPanel::Refresh() {
    leftTime->Setup(The<Clock>().UtcNow() - CreatorKey->nextKey);
    // There are no wins to count here, so the counter takes fixed texts and the bar is left alone.
    counter->AddValue("0", std::string("?"), false);
}

} // namespace Tessaron
