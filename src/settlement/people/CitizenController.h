#pragma once

#include "engine/sound/Sound.h"
#include "engine/sound/SoundLibrary.h"
#include "settlement/people/CitizenState.h"
#include "settlement/people/InterestPoint.h"

class Animator;
class CitizenResourceWorker;
class FloatingNotifyPool;
class NavAgent;

/// A person of the settlement. He walks the interest points of one route in the order of their numbers, and
/// stays for a while at each. A tap sends a worker back to the free citizens.
class CitizenController : public Component {
public:
    /// What a citizen does at one kind of place. Without a trigger he goes indoors there.
    struct PlaceAnimation {
        PlaceKind placeKind = PlaceKind::None;
        std::string triggerName;
        float variant = 0;
        SoundName nameItemSound;
        float timeDuration = 0; ///< The mean stay; 0 means `timeSecondsIdle` for "Idle", else one second.

        FIELDS(placeKind, triggerName, variant, nameItemSound, timeDuration)
    };

    std::string currentWaypointLayer{WaypointLayer::world};
    int waypointNumber = 0;
    Ref<Animator> animator;
    Ref<Node> renderUnit;
    float hideDuration = 2;
    std::vector<PlaceAnimation> animations;
    float rotationSpeed = 360;
    float timeSecondsIdle = 11;
    Ref<FloatingNotifyPool> floatingNotifyPool;
    SoundName soundNameDismiss;
    float destinationThreshold = 0.19f;

    int ID = 0;
    /// The carrying pose: 0 with empty hands, else the number of the `ResourceType`.
    float VariantValue = 0;
    /// While this is set, the citizen does not leave his stop.
    bool isPaused = false;
    /// The citizen is on his way into the castle.
    bool isRecruiting = false;
    /// Called once, at the next arrival.
    std::function<void(CitizenController&)> citizenArrivedCallback;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Start() override;
    void Update() override;
    void OnDisable() override;
    void OnDestroy() override;

    bool isFree() const { return currentWaypointLayer == WaypointLayer::world; }
    CitizenState GetState() const;
    NavAgent& Agent() const { return *agent; }
    /// Added where the citizen has none.
    CitizenResourceWorker& Worker() const;
    Ref<InterestPoint> CurrentTarget() const { return currentTarget; }
    /// Whether he has a stop to reach, and has not been told to stand still.
    bool ShouldWalk() const;

    /// Drops path, stop, job and load. He stands until he is sent somewhere.
    void ResetCitizen();
    /// Sends a worker back to the free citizens. A recruit is paid for, and goes on.
    void Dismiss();
    /// Starts that route at its first stop.
    void SetWaypointLayer(std::string_view newLayer);
    void GoToNextWaypoint();
    void UpdateWaypointNumber();
    void RecrutingWarrior(PlaceKind targetPlace, std::string_view targetLayer, bool isBusy);
    /// Walks that many times as fast as he usually does.
    void SetSpeedFactor(float factor);

    /// A stop of the present number that nobody has taken, else one of number 0, else null.
    Ref<InterestPoint> GetAvailableWaypoint(std::optional<PlaceKind> targetPlace = {});
    const PlaceAnimation* GetAnimationConfig(PlaceKind kind) const;

private:
    bool WalkTo(const Ref<InterestPoint>& stop, bool takeIt);
    void LeaveStop();
    void Trigger(std::string_view trigger, std::string_view instead);
    bool TurnTo(Vec3 direction, float degreesPerSecond);
    void Arrive();
    void ShowFigure();
    void StandAndRetry();
    Routine Retry();
    Routine Stay(float seconds);
    Routine HiddenStay();

    Ref<NavAgent> agent;
    float defaultSpeedAgent = 0;
    Ref<InterestPoint> currentTarget;
    bool holdsTarget = false;
    /// From the arrival at a stop until the next walk.
    bool processingWaypoint = false;
    bool turningToPoint = false;
    bool indoors = false;
    Sound staySound;
};
