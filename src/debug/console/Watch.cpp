/*
 * Files debug values by type name, object number and key, and raises onChanged after each accepted
 * change. The map instances links an address to its current number, while log holds the values and
 * never refers to the objects, so they can be viewed after an object has ended.
 */
#include "debug/console/Watch.h"

namespace Helpers::Watcher {
namespace {

std::vector<std::string> KeysOf(const auto& map) {
    std::vector<std::string> keys;
    for (const auto& [key, value] : map)
        keys.push_back(key);
    return keys;
}

std::string ShortTypeName(const Tracked& entity) {
    const std::string name = TypeName(typeid(entity));
    // Searches back from the first '<', so that "A::B<C::D>" gives "B<C::D>". Without a colon
    // rfind gives npos, and adding 1 makes it 0: the whole name.
    return name.substr(name.rfind(':', name.find('<')) + 1);
}

} // namespace

void Watch::Add(Tracked& entity, const std::string& key, std::string value) {
    if (!enable)
        return;
    Instance& instance = instances[&entity];
    // Empty for a new address and also for an ended object, whose values stay under the old
    // number. Numbers run on across all types.
    if (!instance.object)
        instance = {entity, std::to_string(++lastKey)};
    log[ShortTypeName(entity)][instance.key][key] = std::move(value);
    onChanged.Raise();
}

void Watch::Remove(const Tracked& entity, const std::string& key) {
    const auto known = instances.find(&entity);
    if (!enable || known == instances.end() || !known->second.object)
        return;
    // Erases one value; the object itself stays listed, even with none left.
    log[ShortTypeName(entity)][known->second.key].erase(key);
    onChanged.Raise();
}

std::vector<std::string> Watch::ViewEntity() const {
    return KeysOf(log);
}

std::vector<std::string> Watch::ViewInstance(const std::string& entityName) const {
    const auto* ofType = log.Find(entityName);
    return ofType ? KeysOf(*ofType) : std::vector<std::string>{""};
}

Watch::Values Watch::View(const std::string& entityName, const std::string& instanceKey) const {
    const auto* ofType = log.Find(entityName);
    const auto* values = ofType ? ofType->Find(instanceKey) : nullptr;
    return values ? *values : Values();
}

} // namespace Helpers::Watcher
