#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Json.h"

/// Stands in for all analytics services: it notes what each was told, and nothing leaves the machine.
class AnalyticsLog {
public:
    enum class Service { Main, Metrics, Attribution, Social, GameEvents };
    /// An event, a property of the player, or a call that sets the service up.
    enum class Kind { Event, Property, Setup };

    struct Entry {
        Service service;
        Kind kind;
        std::string name;
        Json value;
    };

    /// Older entries are forgotten.
    static constexpr size_t capacity = 2000;

    void Event(Service service, std::string name, Json parameters = {});
    void Property(Service service, std::string name, Json value);
    /// Never hand it a key.
    void Setup(Service service, std::string name, Json value = {});

    const std::deque<Entry>& Entries() const { return entries; }
    /// Each such entry as its name, followed by a blank and its value's JSON if it has one.
    std::vector<std::string> Lines(Service service, Kind kind = Kind::Event) const;
    void Clear() { entries.clear(); }

private:
    void Add(Entry entry);

    std::deque<Entry> entries;
};
