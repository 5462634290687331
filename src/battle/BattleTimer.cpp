/*
 * Counts a battle down in a routine that `Play` starts: each frame shortens the time left and
 * refreshes the display, and at a hundredth of a second or less the callback learns who leads.
 * `Pause` and `Unpause` do nothing while there is no routine.
 */
#include "battle/BattleTimer.h"

#include "engine/time/Waits.h"

namespace {

constexpr int warningMark = 30;
constexpr float warningWindow = 0.1f;
constexpr float countdownMark = 10;
constexpr float noTime = 0.01f;

Side Leader(const BattleTimer::Contender& first, const BattleTimer::Contender& second) {
    // Losses of 120 against 150 give a lead of 30 and the first side; 3 against 2 give -1 and the
    // second.
    const int lead = second.losses() - first.losses();
    return lead == 0 ? Side::None : (lead > 0 ? first : second).side();
}

} // namespace

BattleTimer::BattleTimer(const Ref<Node>& pattern, const CounterData& data, OnTimeUp onPlayerWinForTime)
    : render(Make<BattleTimerRender>(pattern)), leftSeconds(data.maxAmount),
      onPlayerWinForTime(std::move(onPlayerWinForTime)) {
    render->SetTime(leftSeconds);
}

bool BattleTimer::IsTimeUp() const {
    return leftSeconds <= noTime;
}

void BattleTimer::Play(Contender first, Contender second) {
    timer = StartTask(CountDown(std::move(first), std::move(second)));
}

void BattleTimer::Pause() {
    if (timer)
        timer->Pause();
}

void BattleTimer::Unpause() {
    if (timer)
        timer->Unpause();
}

void BattleTimer::Stop() {
    timer.reset();
    render->Hide();
}

Routine BattleTimer::CountDown(Contender first, Contender second) {
    // Noted before the loop: a battle that begins without time goes to the first side, whatever
    // the losses.
    const bool hadTime = !IsTimeUp();
    while (!IsTimeUp()) {
        co_await NextFrame();
        Tick(The<Clock>().Delta());
    }
    onPlayerWinForTime(hadTime ? Leader(first, second) : first.side());
}

void BattleTimer::Tick(float seconds) {
    totalDurationTime += seconds;
    // The time left stops at 0, while the total duration takes the last frame in full.
    leftSeconds = std::max(leftSeconds - seconds, 0.f);
    render->SetTime(leftSeconds);
    // True strictly between 29.9 and 30 seconds, so each frame that falls within that tenth asks
    // for the warning.
    if (leftSeconds > warningMark - warningWindow && leftSeconds < warningMark)
        render->ShowTimeLeft(warningMark);
    // The fraction is cut off: the count begins at 9, 8.5 shows 8, and the last second shows 0.
    if (leftSeconds < countdownMark)
        render->ShowCountdown(Math::Truncate(leftSeconds));
}
