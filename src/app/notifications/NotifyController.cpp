/*
 * Turns an id, a delay and two text keys into a notification on the device, and restarts a fixed
 * set of reminders. The constructor registers the one channel that StartNotify names in each
 * notification.
 */
#include "app/notifications/NotifyController.h"

#include "engine/core/Globals.h"
#include "engine/text/Localization.h"
#include "platform/device/Device.h"
#include "platform/device/Notifications.h"
#include "platform/time/Clock.h"

namespace {

constexpr auto channel = "1";

struct Reminder {
    int id;
    int days;
    const char* text;
};

// Sorted by days, not by id: id 3 is the reminder after seven days. The ids must differ, or one
// would replace another.
constexpr Reminder reminders[] = {{1, 1, "Notify.OneDay"},
                                  {2, 2, "Notify.TwoDayNotify"},
                                  {4, 3, "Notify.OneDay"},
                                  {5, 5, "Notify.OneDay"},
                                  {3, 7, "Notify.SevenDayNotify"}};

} // namespace

NotifyController::NotifyController() {
    The<Notifications>().RegisterChannel(
        {channel, "Default Channel", NotificationChannel::Importance::Low, "Generic notifications"});
}

void NotifyController::StartNotify(int id, int64_t seconds, const std::string&, const std::string& msg,
                                   const std::string& shortMsg) {
    // The short text becomes the title and the long one the body. Both are looked up now, so a
    // later change of language does not reach them.
    The<Notifications>().Schedule(
        {.id = id,
         .channel = channel,
         .title = Localized(shortMsg),
         .body = Localized(msg),
         .smallIcon = "icon_small",
         .largeIcon = "icon_large",
         .fireTime = The<Clock>().UtcNow() + TimeSpan::FromSeconds(double(seconds))});
}

void NotifyController::StopNotify(int id) {
    The<Notifications>().Cancel(id);
}

void RestartReturnReminders(INotifyController& notify) {
    for (const auto& [id, days, text] : reminders) {
        notify.StopNotify(id);
        // Each text needs a second key: "Notify.OneDay" takes its title from "Notify.OneDayShort".
        notify.StartNotify(id, TimeSpan::FromDays(days), The<Device>().productName, text,
                           std::string(text) + "Short");
    }
}
