#pragma once

#include "engine/scene/Node.h"
#include "engine/sound/SoundLibrary.h"
#include "engine/time/Timer.h"
#include "settlement/state/SettlementManagerState.h"

class CitizenController;
class Collider;
class FloatingNotifyPool;
class FormationPoint;
class SettlementManager;
class TextExtended;
namespace Settlement {
class WarriorController;
}

/// Turns bread and a free citizen, or a warrior's card, into a warrior. It counts the whole army at home, and
/// shows of it what the square holds and one more at the door.
class Castle : public Component {
public:
    static constexpr const char* warriorCard = "warrior";

    Ref<SettlementManager> manager;
    Required<Node> castleEnter, castleExit;
    /// The formation spans the floor of its bounds.
    Required<Collider> formationArea;
    int formationPointsX = 3, formationPointsZ = 3;
    /// Shown for a while when nobody is free.
    Ref<Node> noCitizenEffect;
    Ref<Node> recruitLineEffectTemplate;
    Ref<FloatingNotifyPool> breadUsedNotifyPool, noBreadNotifyPool, startRecrutringNotifyPool,
        citizenNotifyPool;
    Vec3 startRecrutringNotifyOffset{0, 1, 1}, breadNotifyOffset{0}, noBreadNotifyOffset{0};
    SoundName soundNameStartRecruting, soundNameRecruted, soundNameNoResource;
    Ref<TextExtended> currentRecruitCountText, currentWarriorCountText, currentRecruitingCostText;
    /// The village's count of its people, from which a recruit is seen to be taken.
    Ref<TextExtended> currentCitizenCounterText;
    /// Switched on anew for each recruit.
    Ref<Node> effectTouch;
    std::shared_ptr<CastleState> state = std::make_shared<CastleState>();

    /// The loaves that one more warrior costs a player with an army of that size.
    static int RecruitCost(int armySize);

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Start() override;

    /// Replaces the standing warriors.
    void SetState(std::shared_ptr<CastleState> newState);
    int WarriorCount() const { return warriorCount; }
    /// The citizens who are on their way to the castle.
    int RecruitingCount() const { return state->recruiting; }
    int RecruitCost() const;
    /// Whether there is bread for a soldier, and somebody to become one.
    bool CanRecruit() const;

    /// Pays for a recruit and sends for him, if there is bread and a free citizen.
    void OnTapNoDrag();
    /// Whether the answer to a tap that found no bread or nobody free still stands.
    bool IsRefusing() const;
    /// Lets the recruits who are on their way arrive at once.
    void AdmitRecruits();
    /// One more warrior in the player's army and on the square.
    void RecruitNewWarrior();
    void RemoveAllWarriors();

private:
    void BuildFormation();
    void SendFor(CitizenController& citizen, int cost);
    void OnCitizenArrived(CitizenController& citizen);
    void ShowWarrior();
    bool RecruitFromCard();
    Routine RecruitHeldCards();
    void UpdateTexts() const;

    std::vector<Ref<FormationPoint>> formationPoints;
    std::vector<Ref<Settlement::WarriorController>> warriors;
    Ref<Settlement::WarriorController> atTheDoor;
    int warriorCount = 0;
    Timer hideNoCitizen;
};
