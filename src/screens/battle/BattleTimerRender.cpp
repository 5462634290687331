/*
 * Shows the time of a battle and two passing notices, the warning and the countdown. The battle
 * calls in with seconds; `timeShown` and `secLast` hold back repeated work when the same second
 * comes again. A notice switches its node on and leaves the switching off to a timer.
 */
#include "screens/battle/BattleTimerRender.h"

#include "engine/sound/Sounds.h"
#include "engine/text/Wording.h"
#include "engine/time/Timer.h"
#include "engine/tweens/TweenAnimation.h"
#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/forms/Form.h"
#include "platform/Console.h"

namespace {

constexpr int timeLeftSeconds = 2;

} // namespace

// A missing node leaves the label null as well, so the methods need to check the label alone.
BattleTimerRender::Notice::Notice(Ref<Node> node)
    : node(node), label(node ? node->GetInChildren<Wording>(Among::All) : nullptr) {}

void BattleTimerRender::Notice::ShowFor(int seconds) const {
    node->SetActive(true);
    Timer::In(*node, seconds, [shown = node] { shown->SetActive(false); });
}

void BattleTimerRender::Notice::Animate() const {
    // The animation may be missing; the tick sounds all the same.
    if (const auto tween = node->GetInChildren<TweenAnimation>())
        tween->Restart();
    The<Sounds>().Play("clock_tick");
}

BattleTimerRender::BattleTimerRender(const Ref<Node>& pattern)
    : go(Form::Create(pattern, "CanvasUnscale")), labelTime(go->GetInChildren<TextExtended>(Among::All)),
      countdown(go->FindBelow("CountDown(Special)", Among::All)),
      timeLeft(go->FindBelow("TimeLeft(Special)", Among::All)) {
    if (!labelTime || !countdown.label || !timeLeft.label) {
        Console::Error("Battle timer dont found !");
        return;
    }
    countdown.node->SetActive(false);
    timeLeft.node->SetActive(false);
}

void BattleTimerRender::SetTime(float timeSec) {
    const int whole = Math::Truncate(timeSec);
    // The exchange comes last, so a negative time does not change `timeShown`.
    if (timeSec < 0 || !labelTime || std::exchange(timeShown, whole) == whole)
        return;
    // 125.7 becomes 125, which is 2 minutes and 5 seconds, written "2:05".
    const int minutes = whole / 60 % 60, seconds = whole % 60;
    labelTime->AddValue(minutes != 0 ? fmt::format("{}:{:02}", minutes, seconds) : std::to_string(seconds));
}

void BattleTimerRender::ShowTimeLeft(int sec) {
    // A warning still in view is left as it is: a second call within its two seconds changes
    // neither number nor timer.
    if (!timeLeft.label || timeLeft.node->ActiveSelf())
        return;
    timeLeft.label->SetText(std::to_string(sec));
    timeLeft.ShowFor(timeLeftSeconds);
    timeLeft.Animate();
}

void BattleTimerRender::ShowCountdown(int sec) {
    if (!countdown.label)
        return;
    countdown.label->SetText(std::to_string(sec));
    // The timer starts with the first number only. A countdown from 5 stays for five seconds, and
    // the calls with 4 and 3 just change the text.
    if (!countdown.node->ActiveSelf())
        countdown.ShowFor(std::max(sec, 1));
    // Calls that repeat a second do not tick again.
    if (std::exchange(secLast, sec) != sec)
        countdown.Animate();
}

void BattleTimerRender::Hide() {
    go->SetActive(false);
}
