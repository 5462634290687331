/*
 * Holds the coming notifications in a list sorted by time and writes all of it to one file after
 * each change. The constructor restores the list, scheduling and cancelling keep it in order, and
 * the call of each frame takes what is due from the front. An entry thus leaves both list and file
 * before it is shown.
 */
#include "platform/device/Notifications.h"

#include <algorithm>

#include "platform/Json.h"
#include "platform/storage/Files.h"

namespace {

constexpr std::string_view fileName = "notifications.json";
// Writing and reading both go through this table, so a text that is added here is stored and
// restored. The keys are part of the file's format.
constexpr std::pair<const char*, std::string Notification::*> texts[] = {
    {"channel", &Notification::channel},
    {"title", &Notification::title},
    {"body", &Notification::body},
    {"smallIcon", &Notification::smallIcon},
    {"largeIcon", &Notification::largeIcon}};

Json ToStored(const Notification& notification) {
    Json stored = Json::Object();
    stored.Set("id", notification.id);
    stored.Set("fireTimeUnixMs", notification.fireTime.ToUnixMilliseconds());
    for (const auto& [key, member] : texts)
        stored.Set(key, notification.*member);
    return stored;
}

/// Whoever is reminded later has just come back.
constexpr auto longestDelay = TimeSpan::FromMinutes(1);

Notification FromStored(const Json& stored) {
    Notification notification{.id = int(stored["id"].AsInteger()),
                              .fireTime =
                                  DateTime::FromUnixMilliseconds(stored["fireTimeUnixMs"].AsInteger())};
    for (const auto& [key, member] : texts)
        notification.*member = stored[key].AsText();
    return notification;
}

} // namespace

Notifications::Notifications(Files& files, Notifier& notifier, DateTime utcNow)
    : files(files), notifier(notifier) {
    // A missing file counts as an empty list. When an error ends the reading, the entries read
    // before it stay.
    try {
        const Json stored = Json::Parse(files.Read(fileName).value_or("[]"));
        for (const Json& item : stored.Items())
            pending.push_back(FromStored(item));
    } catch (const std::runtime_error&) {
        files.KeepAside(fileName);
    }
    // This changes only the list; the file keeps the missed ones until the next change is saved.
    std::erase_if(pending, [&](const Notification& missed) { return missed.fireTime <= utcNow; });
    // `Schedule` searches this order by halves and `ShowDue` looks only at the front, so both need
    // it sorted.
    std::ranges::stable_sort(pending, {}, &Notification::fireTime);
}

void Notifications::Schedule(Notification notification) {
    Cancel(notification.id);
    // The place is behind those of the same time, so equals are shown in the order they were
    // scheduled.
    const auto place = std::ranges::upper_bound(pending, notification.fireTime, {}, &Notification::fireTime);
    pending.insert(place, std::move(notification));
    Save();
}

void Notifications::Cancel(int id) {
    // An unknown id changes nothing, so nothing is written.
    if (std::erase_if(pending, [id](const Notification& notification) { return notification.id == id; }))
        Save();
}

void Notifications::ShowDue(DateTime utcNow) {
    while (!pending.empty() && pending.front().fireTime <= utcNow) {
        // A copy, because cancelling erases the entry from the list.
        const Notification due = pending.front();
        Cancel(due.id);
        // With one due at 5:00:00, a call at 5:00:40 shows it and a call at 5:01:10 drops it. A
        // channel that was not registered is created here with default importance.
        if (utcNow - due.fireTime <= longestDelay)
            notifier.Show(due, channels[due.channel]);
    }
}

void Notifications::Save() {
    Json stored = Json::List();
    for (const auto& notification : pending)
        stored.Append(ToStored(notification));
    files.Write(fileName, stored.Write());
}
