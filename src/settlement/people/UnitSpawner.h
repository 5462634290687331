#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Node.h"

class CitizenController;
class ClipPlayer;
class FloatingNotifyPool;
namespace Settlement {
class WarriorController;
}

/// Makes the citizens and the warriors of the settlement, as children of its node, and uses them again.
class UnitSpawner : public Component {
public:
    Required<Node> citizenTemplate, warriorTemplate;
    Ref<ClipPlayer> gateAnim;
    /// Where new citizens appear, outside the gate.
    Required<Node> spawnArea;
    /// Serves the citizens whose template brings no pool for the notice of a dismissal.
    Ref<FloatingNotifyPool> dismissNotifyPool;

    /// The spawner that woke last; null without a settlement.
    static Ref<UnitSpawner> Instance();

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    /// All who have come in, also the parked ones, whose nodes are switched off.
    const std::vector<Ref<CitizenController>>& Citizens() const { return citizenPool; }
    /// The citizens who walk about without a job, in the same order.
    std::vector<Ref<CitizenController>> FreeCitizens() const;
    /// How many of them are not parked.
    int CountActiveCitizens() const;

    /// A parked or a new citizen on the walkable point that is nearest to `position`, or else near the spawn
    /// area. He is free, and stands until he is sent somewhere.
    Ref<CitizenController> GetCitizenFromPool(std::optional<Vec3> position = {});
    /// The same for somebody who is none of the `Citizens` until he is admitted.
    Ref<CitizenController> GetNewcomer(std::optional<Vec3> position = {});
    void Admit(const Ref<CitizenController>& newcomer);
    /// Shuffles the citizens and answers a free one, else a carrier, else null.
    Ref<CitizenController> GetActiveCitizen();
    void ReturnCitizen(CitizenController& citizen);

    Ref<Settlement::WarriorController> SpawnWarrior(Vec3 position);
    void ReturnWarrior(Settlement::WarriorController& warrior);

    void OpenGate(float timeDuration);

private:
    Routine HoldGateOpen(float seconds);

    std::vector<Ref<CitizenController>> citizenPool;
    std::vector<Ref<Settlement::WarriorController>> warriorPool;
    Task openGate;
};
