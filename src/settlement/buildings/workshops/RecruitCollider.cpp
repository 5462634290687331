/*
 * Turns a tap on the sign into a new worker, and keeps the workers of its workshop supplied with
 * speed and load. The layer of the workshop's trade links the two: a recruit is started on it, and
 * LeadWorkers finds workers by it. The count from the last pass decides whether another tap may
 * hire, so LeadWorkers runs right after hiring as well as in every frame.
 */
#include "settlement/buildings/workshops/RecruitCollider.h"

#include "engine/scene/Node.h"
#include "engine/text/Wording.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/ui/elements/TextExtended.h"
#include "platform/Console.h"
#include "progression/production/WorldTap.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "screens/registry/GameRegister.h"
#include "settlement/buildings/RecruitLine.h"
#include "settlement/buildings/workshops/Workshop.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/CitizenResourceWorker.h"
#include "settlement/people/UnitSpawner.h"

COMPONENT(RecruitCollider, recruitRange, workerCountText, vacantLooks, recruitLineEffectTemplate,
          lineEndDistance, notifyPool, notifyPoolNoFreeCitizen, soundNameAddWorker, soundNameNoWorker)

void RecruitCollider::Awake() {
    // The sign must sit below a Workshop node, since later methods use this reference without
    // checking it.
    workshop = GetNode().GetInParents<Workshop>();
    GetNode().GetOrAdd<WorldTap>()->onTap.Add(*this, [this] { RecruitIfPossible(); });
}

bool RecruitCollider::IsCanRecruitWorkers() const {
    return workerCount < workshop->maxWorkers;
}

int RecruitCollider::AddCarryIfUseBoost() const {
    return workshop->IsBoosted() ? 2 : 1;
}

void RecruitCollider::RecruitIfPossible() {
    if (!IsCanRecruitWorkers()) {
        // This text stays until the number of workers or their limit changes, because LeadWorkers
        // skips the label otherwise.
        if (workerCountText)
            workerCountText->Text()->SetKey("Village.Max");
        SoundPlayer::PlaySound(soundNameNoWorker);
        return;
    }
    const Vec3 here = GetNode().Position();
    const auto citizen = NearestFreeCitizen();
    if (!citizen) {
        if (notifyPoolNoFreeCitizen)
            notifyPoolNoFreeCitizen->SpawnNotify(here);
        SoundPlayer::PlaySound(soundNameNoWorker);
        return Console::Info("No free resident available!");
    }

    citizen->Worker().StartWork(workshop->trade.layer);
    // Takes the recruit into the count before anyone hears of him, instead of waiting for the next
    // Update.
    LeadWorkers();
    The<GameRegister>().Post(workshop->trade.onWorkerAdded);
    if (notifyPool)
        notifyPool->SpawnNotify(here, 1);
    SoundPlayer::PlaySound(soundNameAddWorker);
    RecruitLine::Draw(recruitLineEffectTemplate, GetNode(), citizen, lineEndDistance);
}

Ref<CitizenController> RecruitCollider::NearestFreeCitizen() const {
    Ref<CitizenController> nearest;
    // The range is the first distance to beat. With 30, citizens at 12 and 9 yield the one at 9;
    // one at exactly 30 is too far, and of two equally near the first stays.
    float least = recruitRange;
    for (const auto& citizen : UnitSpawner::Instance()->FreeCitizens())
        if (const float distance = glm::distance(GetNode().Position(), citizen->GetNode().Position());
            distance < least) {
            nearest = citizen;
            least = distance;
        }
    return nearest;
}

void RecruitCollider::LeadWorkers() {
    int count = 0;
    for (const auto& worker : CitizenResourceWorker::ActiveWorkers())
        if (worker->WorksOn(workshop->trade.layer)) {
            // Workers are numbered from 0 in list order, and the number selects the speed. This
            // runs in each frame, so a changed multiplier or boost reaches workers already on
            // their way.
            worker->SetSpeedMove(workshop->GetWorkerSpeedMultiplier(count++));
            worker->BoostCarry = AddCarryIfUseBoost();
        }
    // Leaves the label and the looks alone while nothing has changed. The starting count of -1
    // makes the first pass go on even with no workers.
    if (count == workerCount && workshop->maxWorkers == shownLimit)
        return;
    // Both numbers must be stored before the looks are switched, because IsCanRecruitWorkers reads
    // the stored count.
    workerCount = count;
    shownLimit = workshop->maxWorkers;
    if (workerCountText)
        workerCountText->AddValue(workerCount, shownLimit, false);
    for (const auto& look : vacantLooks)
        look->SetActive(IsCanRecruitWorkers());
}
