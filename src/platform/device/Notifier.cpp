/*
 * Hands the notification to `notify-send`, and logs it if that program cannot be started.
 */
#include "platform/device/Notifier.h"

#include "platform/Console.h"

void DesktopNotifier::Show(const Notification& notification, const NotificationChannel& channel) {
    const bool isQuiet = channel.importance <= NotificationChannel::Importance::Low;
    // After the `--`, a title that begins with a dash is still read as text.
    if (!launcher.Start({"notify-send", "--urgency", isQuiet ? "low" : "normal", "--", notification.title,
                         notification.body}))
        Console::Info("Notification: {}: {}", notification.title, notification.body);
}
