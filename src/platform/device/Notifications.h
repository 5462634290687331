#pragma once

#include <map>

#include "platform/device/Notifier.h"

class Files;

/// The local notifications that are still to come. They are kept between runs and shown while the game runs.
class Notifications {
public:
    /// What fell due while the game was closed is dropped: the player is back already.
    Notifications(Files& files, Notifier& notifier, DateTime utcNow);

    void RegisterChannel(const NotificationChannel& channel) { channels[channel.id] = channel; }
    /// Replaces the one with the same id.
    void Schedule(Notification notification);
    void Cancel(int id);
    /// The earliest first.
    const std::vector<Notification>& Pending() const { return pending; }

    /// The engine calls this every frame. What fell due while the machine slept is dropped as well.
    void ShowDue(DateTime utcNow);

private:
    void Save();

    Files& files;
    Notifier& notifier;
    std::map<std::string, NotificationChannel> channels;
    std::vector<Notification> pending;
};
