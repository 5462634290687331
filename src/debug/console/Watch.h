#pragma once

#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"

#include <string>
#include <unordered_map>

namespace Helpers::Watcher {

/// Values that objects put on show while they are being debugged: `The<Helpers::Watcher::Watch>()`. They are
/// filed by the object's type and by a number that the object gets with its first value, and they outlast it.
class Watch {
public:
    using Values = OrderedMap<std::string, std::string>;

    /// Without it, nothing is added or removed.
    bool enable = false;
    Event<> onChanged;

    void Add(Tracked& entity, const std::string& key, std::string value);
    void Remove(const Tracked& entity, const std::string& key);

    std::vector<std::string> ViewEntity() const;
    /// One empty name for a type that is not known.
    std::vector<std::string> ViewInstance(const std::string& entityName) const;
    Values View(const std::string& entityName, const std::string& instanceKey) const;

private:
    struct Instance {
        Ref<Tracked> object; ///< Tells a new object from an ended one that had the same address.
        std::string key;
    };

    OrderedMap<std::string, OrderedMap<std::string, Values>> log;
    std::unordered_map<const Tracked*, Instance> instances;
    int lastKey = 0;
};

} // namespace Helpers::Watcher
