/*
 * Shows the names of both captains and starts the countdown to the attack. The cancel button calls
 * `cancel` and closes the window, but leaves the countdown running.
 */
#include "naval/states/frame/AttackRender.h"

#include "screens/prematch/StartMatchRender.h"

namespace Tessaron {

COMPONENT(AttackRenderSettings, namePlayer1, namePlayer2, cancel)

void AttackRender::Open(std::function<void()> cancel, std::function<void()> attack, const std::string& name1,
                        const std::string& name2) {
    constexpr double secondsToCancel = 1.5;
    settings->cancel->onClick.Replace(*this, [this, cancel = std::move(cancel)] {
        if (cancel)
            cancel();
        Close();
    });
    settings->namePlayer1->ShowPlainText(name1);
    settings->namePlayer2->ShowPlainText(NameOfOpponent(name2));
    // Opening the window again drops the earlier countdown, so one attack at most is pending.
    onDelayShow.Cancel();
    onDelayShow = Timer::In(*root, secondsToCancel, std::move(attack));
    Screen::Open();
}

} // namespace Tessaron
