#pragma once

#include <string>
#include <vector>

#include "platform/device/Launcher.h"
#include "platform/time/DateTime.h"

struct NotificationChannel {
    enum class Importance { None, Low, Default, High };

    std::string id;
    std::string name;
    Importance importance = Importance::Default;
    std::string description;
};

struct Notification {
    int id = 0;
    std::string channel;
    std::string title;
    std::string body;
    std::string smallIcon;
    std::string largeIcon;
    DateTime fireTime; ///< UTC.
};

/// Shows a notification now. `Notifications` knows when.
class Notifier {
public:
    virtual ~Notifier() = default;
    virtual void Show(const Notification& notification, const NotificationChannel& channel) = 0;
};

/// Where the desktop has no notifier, the notification is a line in the log.
class DesktopNotifier : public Notifier {
public:
    void Show(const Notification& notification, const NotificationChannel& channel) override;

private:
    Launcher launcher;
};

class RecordingNotifier : public Notifier {
public:
    void Show(const Notification& notification, const NotificationChannel&) override {
        shown.push_back(notification);
    }

    std::vector<Notification> shown;
};
