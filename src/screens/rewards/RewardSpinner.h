#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"

/// An arrow that sweeps over zones until the player stops it. Nothing is left to chance: the multiplier is
/// that of the zone under the arrow.
class RewardSpinner : public Component {
public:
    Required<Node> arrow; ///< Turned about z by the angle.
    Required<Button> stopButton;
    Ref<ClipPlayer> anim; ///< Plays "spinWin" when the middle zone is hit.
    /// The fields of the zones, in a row. Each is made as wide as its zone, shows its multiplier, and plays
    /// "animSpinMultySelect" when it is hit.
    std::vector<Ref<ClipPlayer>> zoneAnims;
    Ref<RectTransform> needle; ///< Slides along its parent, from the first border at the left.
    Ref<Label> prize;          ///< Shows `baseAmount` times the multiplier under the arrow.
    float baseSpeed = 120;     ///< Degrees a second.
    std::vector<float> zoneAngles{52, 30, 10, -10, -30, -52};
    std::vector<float> multipliers{2, 3, 5, 3, 2};

    int baseAmount = 0;
    float angle = 0;
    Event<float> OnSpinComplete;

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    void Awake() override;
    void Start() override { StartSpin(); }
    void Update() override;

    void StartSpin();
    /// The zone is reported with the next update.
    void StopSpin();
    /// Stops without a report.
    void Halt();
    /// The zone under the arrow. A border belongs to the zone that begins at it, the far one to the last.
    size_t Zone() const;

private:
    enum class State { Ping, Decel, Idle };

    void Sweep();
    void ShowAngle();
    void Report();

    State state = State::Ping;
    float dir = 1;
    std::optional<int> prizeShown;
};
