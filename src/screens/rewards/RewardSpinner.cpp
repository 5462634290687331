/*
 * Swings an angle to and fro across a row of zones and reports the multiplier of the zone where it
 * is stopped. `StartSpin` sets it going, `StopSpin` only marks the stop, and the next `Update`
 * halts and reports. `angle` is the one source for arrow, needle, prize caption and result, so
 * what is reported is what was last shown.
 */
#include "screens/rewards/RewardSpinner.h"

#include "engine/data/DataFolder.h"
#include "engine/sound/Sounds.h"
#include "foundation/log/Log.h"

COMPONENT(RewardSpinner, arrow, stopButton, anim, zoneAnims, needle, prize, baseSpeed, zoneAngles,
          multipliers)

void RewardSpinner::Check() const {
    // The angles are the borders of the zones: three multipliers need four.
    if (multipliers.empty() || zoneAngles.size() != multipliers.size() + 1)
        throw DataError("expected a multiplier between each two zone angles");
}

void RewardSpinner::Awake() {
    stopButton->onClick.Add(*this, [this] { StopSpin(); });
    for (size_t zone = 0; zone < std::min(zoneAnims.size(), multipliers.size()); ++zone) {
        if (!zoneAnims[zone])
            continue;
        Node& field = zoneAnims[zone]->GetNode();
        // Fields share the row in proportion to their angles; the absolute value allows borders
        // listed in falling order.
        RectTransform::Of(field).SetGrow(std::abs(zoneAngles[zone + 1] - zoneAngles[zone]));
        if (const auto label = field.GetInChildren<Label>())
            label->SetText("×" + LocalizedNumber(multipliers[zone], "0.#"));
    }
    ShowAngle();
}

void RewardSpinner::StartSpin() {
    state = State::Ping;
    dir = 1;
    stopButton->interactable = true;
}

void RewardSpinner::StopSpin() {
    // Counts only during the swing, so a second press or one after `Halt` does nothing.
    if (state == State::Ping)
        state = State::Decel;
}

void RewardSpinner::Halt() {
    state = State::Idle;
    stopButton->interactable = false;
}

void RewardSpinner::Update() {
    if (state == State::Ping) {
        Sweep();
    } else if (state == State::Decel) {
        // Halted first, so that listeners find the spinner idle and its button off. No `Sweep`
        // runs in this state, which keeps the angle where the player saw it.
        Halt();
        Report();
    }
}

size_t RewardSpinner::Zone() const {
    const size_t last = multipliers.size() - 1;
    for (size_t zone = 0; zone < last; ++zone) {
        const float from = zoneAngles[zone], to = zoneAngles[zone + 1];
        // A zone owns its first border but not its second, whichever way the angles run. With 60,
        // 20, -20, -60 an angle of 20 belongs to zone 1, not zone 0.
        if (from > to ? to < angle && angle <= from : from <= angle && angle < to)
            return zone;
    }
    // The far end, -60 in that example, is excluded by the rule above and falls to the last zone.
    return last;
}

void RewardSpinner::Sweep() {
    const auto [least, most] = std::ranges::minmax(zoneAngles);
    // A long frame cannot overshoot: from 58 with a step of 5 and a limit of 60 the angle becomes
    // exactly 60. The comparison below relies on that to turn the swing round.
    angle = std::clamp(angle + baseSpeed * dir * The<Clock>().Delta(), least, most);
    if (angle == most || angle == least)
        dir = angle == most ? -1 : 1;
    ShowAngle();
}

void RewardSpinner::ShowAngle() {
    arrow->SetLocalRotation(glm::angleAxis(glm::radians(angle), Math::forward));
    if (needle) {
        // Runs from 0 at the first border to 1 at the last. Between 60 and -60 an angle of 30
        // gives 0.25, which puts the needle a quarter of the width left of the centre.
        const float share = (angle - zoneAngles.front()) / (zoneAngles.back() - zoneAngles.front());
        needle->SetAnchoredPosition(
            {(share - 0.5f) * needle->Parent()->Size().x, needle->AnchoredPosition().y});
    }
    // Fractions are dropped: 15 times 1.5 shows 22.
    const int amount = Math::Truncate(static_cast<float>(baseAmount) * multipliers[Zone()]);
    // This runs at each step of the swing, so the caption is set only when the amount has changed.
    if (prize && std::exchange(prizeShown, amount) != amount)
        prize->SetKey("Reward.Claim", amount);
}

void RewardSpinner::Report() {
    const size_t zone = Zone();
    // By position, not by value: of five zones it is the third, and it alone gets the winning
    // animation and sound.
    const bool middle = zone == multipliers.size() / 2;
    if (anim && middle)
        anim->Play("spinWin");
    if (zone < zoneAnims.size() && zoneAnims[zone])
        zoneAnims[zone]->Play("animSpinMultySelect");
    The<Sounds>().Play(middle ? "goldup" : "singleCoinDrop");
    Log::Info(Strings::Format("Multiplier {0}", multipliers[zone]));
    OnSpinComplete.Raise(multipliers[zone]);
}
