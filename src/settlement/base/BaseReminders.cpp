/*
 * Starts and stops two local reminders, one for a finished build and one for free gold. Each has a
 * fixed id, and every call to the service goes through WithNotifications, which keeps its failures
 * away from the caller.
 */
#include "settlement/base/BaseReminders.h"

#include "app/Game.h"
#include "engine/core/Math.h"
#include "platform/device/Device.h"

namespace {

constexpr int freeGoldReminder = 8;
constexpr int buildReminder = 10;
constexpr int secondsAfterBuild = 250;

// Without a service the call is skipped. A std::exception is sent to the log and goes no further.
void WithNotifications(const std::function<void(INotifyController&)>& call) {
    try {
        if (Game::Notify())
            call(*Game::Notify());
    } catch (const std::exception& failure) {
        Game::SendLog("ExceptionNotify", failure.what(), "BaseReminders").Run();
    }
}

void CancelReminder(int id) {
    WithNotifications([&](INotifyController& notify) { notify.StopNotify(id); });
}

void RestartReminder(int id, TimeSpan time, const std::string& text) {
    WithNotifications([&](INotifyController& notify) {
        // Stopping first makes the new time replace a reminder that is still pending under this
        // id.
        notify.StopNotify(id);
        notify.StartNotify(id, time, The<Device>().productName, text, text + "Short");
    });
}

} // namespace

void BaseReminders::RemindOfBuild(float secondsLeft) {
    // The fraction of a second is dropped: 90.7 seconds left give 90 + 250 = 340 seconds until the
    // reminder.
    const auto time = TimeSpan::FromSeconds(Math::Truncate(secondsLeft) + secondsAfterBuild);
    RestartReminder(buildReminder, time, "Notify.BuildingFinished");
}

void BaseReminders::CancelBuild() {
    CancelReminder(buildReminder);
}

void BaseReminders::RemindOfFreeGold(TimeSpan time) {
    RestartReminder(freeGoldReminder, time, "Notify.GetGold");
}

void BaseReminders::CancelFreeGold() {
    CancelReminder(freeGoldReminder);
}
