#pragma once

#include "engine/core/Event.h"
#include "foundation/registry/ObjectList.h"

#include <any>

/// Records of any type, posted for whoever looks before the list is emptied.
class MessageList {
public:
    /// The argument holds the `std::shared_ptr` of the message.
    Event<const std::any&> onRegistry;

    template <class T> void Add(T message) { entries.emplace_back(std::make_shared<T>(std::move(message))); }
    template <class T> void Add(std::shared_ptr<T> message) { entries.emplace_back(std::move(message)); }

    /// Refuses null and a message that is on the list already.
    template <class T> void Registry(const std::shared_ptr<T>& message) {
        if (!message || Get<T>([&](const T& posted) { return &posted == message.get(); }))
            return;
        Add(message);
        onRegistry.Raise(message);
    }

    /// The first of exactly that type that passes the filter, or null.
    template <class T, class Filter = ObjectList::Anything>
    std::shared_ptr<T> Get(Filter&& filter = {}) const {
        for (const auto& entry : entries)
            if (const auto* message = std::any_cast<std::shared_ptr<T>>(&entry))
                if (*message && filter(**message))
                    return *message;
        return nullptr;
    }

    size_t Count() const { return entries.size(); }
    void Clear() { entries.clear(); }

private:
    std::vector<std::any> entries;
};
