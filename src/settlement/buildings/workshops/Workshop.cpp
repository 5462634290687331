/*
 * Holds what the workshops share: restoring their slots and workers from a record, timing a
 * production cycle, worker speeds, and the hints that ask for workers. The derived class supplies
 * the record through Slots() and SavedWorkers(), so it must be in place before TakeUp. The
 * registry lists a workshop only while it is enabled.
 */
#include "settlement/buildings/workshops/Workshop.h"

#include "engine/scene/Node.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "progression/production/WorkshopUpgrade.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "screens/registry/GameRegister.h"
#include "screens/tips/Dialogue.h"
#include "settlement/buildings/workshops/RecruitCollider.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/CitizenResourceWorker.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/state/SettlementManager.h"

namespace {

/// The won battles during which a workshop asks for workers.
constexpr int firstWinWithTip = 3, lastWinWithTip = 6;

} // namespace

void Workshop::Fields(FieldVisitor& v) {
    v.All("manager, upgrade, productionInterval, capacity, maxWorkers", manager, upgrade, productionInterval,
          capacity, maxWorkers);
    v.All("notifyPool, notifyOffset, bubbleTip, workersForNoTip, marker", notifyPool, notifyOffset, bubbleTip,
          workersForNoTip, marker);
}

void Workshop::OnEnable() {
    The<GameRegister>().Objects.Registry(*this);
}

void Workshop::OnDisable() {
    The<GameRegister>().Objects.Unregistry(*this);
}

std::vector<int> Workshop::WorkerIds() const {
    // In the order in which the workers get their speeds, so that each has the row of his own slot.
    std::vector<int> ids;
    // WorkingOn must keep the same order as the pass that hands out speeds, or the rows would show
    // the wrong workers.
    for (const auto& worker : CitizenResourceWorker::WorkingOn(trade.layer))
        ids.push_back(worker->citizenController->ID);
    return ids;
}

bool Workshop::AnswersTap() {
    constexpr double secondsOfADoubleTap = 0.7;
    const double now = The<Clock>().UnscaledTime();
    // A second tap soon after an answered one counts as answered but hires nobody: after an answer
    // at 10.0, a tap at 10.5 returns true here.
    if (now < answeredTapAt + secondsOfADoubleTap)
        return true;
    // Only a tip that is shown, live and completed by hiring for this very trade turns a tap on
    // the workshop into a tap on its sign.
    const auto asksForWorker = [this](const auto& tip) {
        return tip && tip->IsShown() && tip->IsLive() && tip->actionCompleted == trade.onWorkerAdded;
    };
    const auto sign = GetNode().GetInChildren<RecruitCollider>();
    if (!sign || std::ranges::none_of(DialogueManager::Tips(), asksForWorker))
        return false;
    sign->RecruitIfPossible();
    // Set only when the tap was passed on to the sign, even if no citizen was free. Other taps
    // return false and start no waiting time.
    answeredTapAt = now;
    return true;
}

float Workshop::GetWorkerSpeedMultiplier(int numberWorker) const {
    const auto index = static_cast<size_t>(numberWorker);
    // The shared multiplier applies to all workers, the one from the list to a single slot. A
    // shared 1.5 and a slot value of 2 give 3; a number past the list keeps the shared value
    // alone.
    return workerSpeedMultiplier *
           (index < workerSpeedMultiplierLevel.size() ? workerSpeedMultiplierLevel[index] : 1);
}

void Workshop::UpdateWorkerSpeedMultiplier(int numberWorker, float newValue) {
    if (const auto index = static_cast<size_t>(numberWorker); index < workerSpeedMultiplierLevel.size())
        workerSpeedMultiplierLevel[index] = newValue;
    else
        workerSpeedMultiplierLevel.push_back(newValue);
}

void Workshop::ShowAttentionMarker() const {
    if (marker)
        marker->SetActive(true);
}

void Workshop::HideAttentionMarker() const {
    if (marker)
        marker->SetActive(false);
}

void Workshop::TakeUp() {
    // The slot's hero is looked up among the user's heroes before the upgrade deals with an absent
    // one.
    if (const auto user = The<GameData>().Objects.Get<GachaUser>())
        Slots()->Hero.RestoreReference(user->Heroes().List);
    if (upgrade)
        upgrade->DropAbsentHero();
    if (bubbleTip) {
        // With a tip or saved workers, the manager must be set by now.
        const int wins = manager->player->FightComplete();
        // Both limits count: the tip shows after 3, 4, 5 or 6 won battles, and only with at most
        // one saved worker.
        bubbleTip->SetActive(SavedWorkers().size() <= 1 && wins >= firstWinWithTip && wins <= lastWinWithTip);
    }
    // Each saved worker returns at his saved position and goes straight back to this trade,
    // without the sign and its event.
    for (const auto& saved : SavedWorkers())
        manager->unitSpawner->GetCitizenFromPool(saved.position)->Worker().StartWork(trade.layer);
}

Ref<WorkshopUpgradeUI> Workshop::Screen() const {
    // May be null, so callers check it before each use.
    return upgrade ? upgrade->ui : nullptr;
}

float Workshop::BeginCycle() {
    // The finish time and the returned wait use the same interval. Callers should wait in game
    // time for the returned value, so that the announced end and the real one agree.
    TimeFinishProduction = The<Clock>().Now(Clock::Kind::Game) + productionInterval;
    return productionInterval;
}

void Workshop::HideTipIfStaffed() const {
    // This only hides the tip, and it does not return when workers leave; TakeUp decides whether
    // it shows.
    if (bubbleTip && std::ssize(SavedWorkers()) >= workersForNoTip)
        bubbleTip->SetActive(false);
}
