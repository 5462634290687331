/*
 * Notes of every service and kind go through one private method into a single queue, in the order
 * they were made. Reading them back filters that queue by service and kind.
 */
#include "platform/device/AnalyticsLog.h"

void AnalyticsLog::Event(Service service, std::string name, Json parameters) {
    Add({service, Kind::Event, std::move(name), std::move(parameters)});
}

void AnalyticsLog::Property(Service service, std::string name, Json value) {
    Add({service, Kind::Property, std::move(name), std::move(value)});
}

void AnalyticsLog::Setup(Service service, std::string name, Json value) {
    Add({service, Kind::Setup, std::move(name), std::move(value)});
}

void AnalyticsLog::Add(Entry entry) {
    // Room is made before the new entry goes in, so the queue never holds more than `capacity`:
    // the 2001st entry pushes out the first.
    if (entries.size() == capacity)
        entries.pop_front();
    entries.push_back(std::move(entry));
}

std::vector<std::string> AnalyticsLog::Lines(Service service, Kind kind) const {
    std::vector<std::string> lines;
    // The lines come oldest first.
    for (const Entry& entry : entries)
        if (entry.service == service && entry.kind == kind)
            lines.push_back(entry.value.IsNull() ? entry.name : entry.name + " " + entry.value.Write());
    return lines;
}
