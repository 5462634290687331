/*
 * Makes warriors in two ways that meet in `RecruitNewWarrior`. A tap takes bread and sends a free
 * citizen, who becomes a warrior on arrival; a warrior's card becomes one at once, without bread
 * or citizen. `ShowWarrior` gives each a free point of the formation, and when none is left, one
 * figure at the door stands for the rest. So `warriorCount` may exceed the number of figures,
 * while `state` holds the count of recruits under way.
 */
#include "settlement/buildings/castle/Castle.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "engine/ui/WorldSign.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/ui/elements/TextExtended.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "progression/production/WorldTap.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "screens/registry/GameRegister.h"
#include "settlement/buildings/RecruitLine.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/people/WarriorController.h"
#include "settlement/state/SettlementManager.h"

namespace {

constexpr double noCitizenSeconds = 3;
constexpr float castleLineEndDistance = 0.2f;

/// Where point `index` of `count` stands between the two ends, 0…1. A single one stands in the middle.
float ShareAlongRank(int index, int count) {
    // Three points stand at 0, 0.5 and 1. The test also keeps a count of 1 from dividing by zero.
    return count > 1 ? static_cast<float>(index) / static_cast<float>(count - 1) : 0.5f;
}

} // namespace

COMPONENT(Castle, manager, castleEnter, castleExit, formationArea, formationPointsX, formationPointsZ,
          noCitizenEffect, recruitLineEffectTemplate, breadUsedNotifyPool, noBreadNotifyPool,
          startRecrutringNotifyPool, citizenNotifyPool, startRecrutringNotifyOffset, breadNotifyOffset,
          noBreadNotifyOffset, soundNameStartRecruting, soundNameRecruted, soundNameNoResource,
          currentRecruitCountText, currentWarriorCountText, currentRecruitingCostText,
          currentCitizenCounterText, effectTouch, state)

int Castle::RecruitCost(int armySize) {
    // An army of 0 costs 2 loaves. One of 100 gives about 3981 / 1200 = 3.3, rounded down to 3, so
    // 5 loaves. A negative size counts as 0, because a negative base with a broken exponent gives
    // no number.
    return Math::FloorToInt(std::pow(static_cast<float>(std::max(0, armySize)), 1.8f) / 1200) + 2;
}

int Castle::RecruitCost() const {
    return RecruitCost(manager->player ? manager->player->ArmySize() : 0);
}

bool Castle::CanRecruit() const {
    return manager->breadStorage->Stock() >= RecruitCost() && !manager->unitSpawner->FreeCitizens().empty();
}

void Castle::Awake() {
    // The points must exist before any warrior is shown, or the first one would already be sent to
    // the door.
    BuildFormation();
    GetNode().GetOrAdd<WorldTap>()->onTap.Add(*this, [this] { OnTapNoDrag(); });
}

void Castle::Start() {
    UpdateTexts();
    Run(RecruitHeldCards());
}

void Castle::BuildFormation() {
    const Bounds area = formationArea->WorldBounds();
    for (int row = 0; row < formationPointsZ; ++row)
        for (int column = 0; column < formationPointsX; ++column) {
            const auto point = Node::Create(fmt::format("FormationPoint_{}_{}", row, column), GetNode());
            // The share of 0 in height puts the points on the floor of the bounds.
            const Vec3 share{ShareAlongRank(column, formationPointsX), 0,
                             ShareAlongRank(row, formationPointsZ)};
            point->SetPosition(area.Min() + area.Size() * share);
            formationPoints.push_back(point->Add<FormationPoint>());
        }
}

void Castle::SetState(std::shared_ptr<CastleState> newState) {
    state = std::move(newState);
    RemoveAllWarriors();
    // Stops once somebody stands at the door, as further warriors would only make him pop up
    // again. With 9 points and 20 warriors, 10 figures are made, and the line after the loop sets
    // the count to the full 20.
    while (warriorCount < state->warriorCount && !atTheDoor)
        ShowWarrior();
    warriorCount = std::max(0, state->warriorCount);
    if (warriorCount > 0)
        SoundPlayer::PlaySound(soundNameRecruted);
    UpdateTexts();
}

void Castle::OnTapNoDrag() {
    if (!manager->IsInitialized)
        return;
    const int cost = RecruitCost();
    // Bread is checked first, so when both bread and citizens are lacking, only the lack of bread
    // is shown.
    if (manager->breadStorage->Stock() < cost) {
        SoundPlayer::PlaySound(soundNameNoResource);
        if (noBreadNotifyPool)
            noBreadNotifyPool->SpawnNotifyAddValue(GetNode().Position() + noBreadNotifyOffset, cost);
        return;
    }
    if (const auto citizen = manager->unitSpawner->GetActiveCitizen(); citizen && citizen->isFree())
        return SendFor(*citizen, cost);

    SoundPlayer::PlaySound(soundNameNoResource);
    if (noCitizenEffect) {
        noCitizenEffect->SetActive(true);
        // A new tap restarts the time: with taps at 0 and 2 seconds the effect goes off at 5, not
        // at 3.
        hideNoCitizen.Cancel();
        hideNoCitizen = Timer::In(*this, noCitizenSeconds, [this] { noCitizenEffect->SetActive(false); });
    }
}

bool Castle::IsRefusing() const {
    return (noBreadNotifyPool && noBreadNotifyPool->IsShown()) ||
           (noCitizenEffect && noCitizenEffect->ActiveSelf());
}

void Castle::SendFor(CitizenController& citizen, int cost) {
    SoundPlayer::PlaySound(soundNameStartRecruting);
    if (effectTouch) {
        // Off and on again, so that the effect starts anew even if it is still showing from the
        // last recruit.
        effectTouch->SetActive(false);
        effectTouch->SetActive(true);
    }
    // The bread is paid when he is sent for, not when he arrives, at the price the tap has just
    // checked.
    manager->breadStorage->TakeBread(cost);
    if (breadUsedNotifyPool)
        breadUsedNotifyPool->SpawnNotify(GetNode().Position() + breadNotifyOffset, -cost);
    if (startRecrutringNotifyPool)
        startRecrutringNotifyPool->SpawnNotify(startRecrutringNotifyPool->GetNode().Position() +
                                               startRecrutringNotifyOffset);
    if (citizenNotifyPool && currentCitizenCounterText)
        citizenNotifyPool->SpawnNotify(
            WorldSign::PlaceOf(currentCitizenCounterText->GetNode()) + startRecrutringNotifyOffset, -1);

    // Raised here and lowered in `OnCitizenArrived`; the two must stay paired, or the shown number
    // of recruits drifts.
    ++state->recruiting;
    citizen.RecrutingWarrior(PlaceKind::CastleEnter, WaypointLayer::castle, false);
    citizen.citizenArrivedCallback = [self = Ref(this)](CitizenController& come) {
        self->OnCitizenArrived(come);
    };
    UpdateTexts();
    RecruitLine::Draw(recruitLineEffectTemplate, castleEnter, citizen, castleLineEndDistance);
}

void Castle::OnCitizenArrived(CitizenController& citizen) {
    manager->unitSpawner->ReturnCitizen(citizen);
    // Lowered before `RecruitNewWarrior`, which writes the texts from this count.
    --state->recruiting;
    RecruitNewWarrior();
    manager->RemoveSettler();
}

void Castle::AdmitRecruits() {
    // Goes by the citizens' own `isRecruiting` flag and takes each of them through the same steps
    // as a normal arrival.
    for (const auto& citizen : manager->unitSpawner->Citizens())
        if (citizen->isRecruiting)
            OnCitizenArrived(*citizen);
}

void Castle::RecruitNewWarrior() {
    manager->RecruitWarrior();
    SoundPlayer::PlaySound(soundNameRecruted);
    ShowWarrior();
    UpdateTexts();
}

void Castle::RemoveAllWarriors() {
    // The list also holds the one at the door, so he is returned with the others and only his
    // reference is cleared below.
    for (const auto& warrior : std::exchange(warriors, {}))
        manager->unitSpawner->ReturnWarrior(*warrior);
    for (const auto& point : formationPoints)
        point->isBusy = false;
    atTheDoor = nullptr;
    warriorCount = 0;
}

/// Counts one more warrior. Where the square is full, the one at the door stands for him and pops up anew.
void Castle::ShowWarrior() {
    // The first warrior counted posts nothing; the action is posted from the second on.
    if (++warriorCount > 1)
        The<GameRegister>().Post(TutorialActions::RecrutingSoldiers);
    const auto point = std::ranges::find_if(formationPoints, [](const auto& one) { return !one->isBusy; });
    const auto stepOut = [this] {
        return warriors.emplace_back(manager->unitSpawner->SpawnWarrior(castleExit->Position()));
    };
    // The one at the door is made once and then reused: each further warrior only raises the count
    // and triggers "spawn" on him again.
    if (point == formationPoints.end()) {
        if (!atTheDoor)
            atTheDoor = stepOut();
        atTheDoor->StandAtAttention();
        atTheDoor->animator->SetTrigger("spawn");
        return;
    }
    (*point)->isBusy = true;
    // The point is marked busy first, so that the next warrior is given another one.
    stepOut()->SetFormationTarget(*point);
}

bool Castle::RecruitFromCard() {
    const auto user = The<GameData>().Objects.Get<GachaUser>();
    // The card is removed before the warrior is made, so a failed removal gives no warrior and
    // ends the loop in `RecruitHeldCards`.
    if (!user || !user->RemoveCards(warriorCard, 1))
        return false;
    RecruitNewWarrior();
    return true;
}

Routine Castle::RecruitHeldCards() {
    // Nothing is recruited until the manager is initialized.
    co_await Until([this] { return manager->IsInitialized; });
    // Listening starts before the wait, so a card that comes during it is used at once. The loop
    // below then uses up the cards held already, one every half second.
    if (const auto user = The<GameData>().Objects.Get<GachaUser>())
        user->OnGetCard().Add(*this, [this](const std::string& card) {
            if (card == warriorCard)
                RecruitFromCard();
        });
    co_await GameSeconds(2);
    while (RecruitFromCard())
        co_await GameSeconds(0.5);
}

void Castle::UpdateTexts() const {
    if (currentWarriorCountText)
        currentWarriorCountText->AddValue(warriorCount);
    if (currentRecruitingCostText)
        currentRecruitingCostText->AddValue(RecruitCost());
    // The number of recruits is hidden altogether while nobody is on his way.
    if (currentRecruitCountText) {
        currentRecruitCountText->AddValue(state->recruiting);
        currentRecruitCountText->GetNode().SetActive(state->recruiting > 0);
    }
}
