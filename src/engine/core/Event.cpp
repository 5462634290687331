/*
 * Keeps the handlers of an event in a shared list, which is copied before a change while a raise
 * still walks it. Every handler also links itself into one chain across all events, from which the
 * living are counted. Handlers whose owners are gone are passed over, and swept out when a list is
 * about to grow.
 */
#include "engine/core/Event.h"

#include <algorithm>

HandlerList::Handler::Handler() : older(std::exchange(youngest, this)) {
    if (older)
        older->younger = this;
}

HandlerList::Handler::~Handler() {
    (younger ? younger->older : youngest) = older;
    if (older)
        older->younger = younger;
}

int HandlerList::CountLiving() {
    int count = 0;
    // A running raise may still hold a handler that was removed, hence the second test.
    for (const auto* handler = Handler::youngest; handler; handler = handler->older)
        count += handler->owner.Target() && !handler->removed;
    return count;
}

int HandlerList::Append(const Tracked& owner, std::shared_ptr<Handler> handler) {
    // Ids run through all events and start at 1, so the 0 that `Add` returns for an empty function
    // removes nothing.
    static int lastId = 0;
    handler->owner = Watch(&owner);
    handler->id = ++lastId;

    auto& list = Changeable();
    if (list.size() == list.capacity())
        std::erase_if(list, [](const auto& other) { return other->owner.Lost(); });
    list.push_back(std::move(handler));
    return lastId;
}

HandlerList::List& HandlerList::Changeable() {
    if (!handlers)
        handlers = std::make_shared<List>();
    else if (handlers.use_count() > 1)
        handlers = std::make_shared<List>(*handlers);
    return *handlers;
}

void HandlerList::RemoveWhere(const std::function<bool(const Handler&)>& test) {
    if (handlers)
        std::erase_if(Changeable(), [&](const auto& handler) { return handler->removed = test(*handler); });
}

void HandlerList::Remove(int id) {
    RemoveWhere([id](const Handler& handler) { return handler.id == id; });
}

void HandlerList::RemoveAllOf(const Tracked& owner) {
    RemoveWhere([&](const Handler& handler) { return handler.owner.Target() == &owner; });
}

void HandlerList::Clear() {
    RemoveWhere([](const Handler&) { return true; });
}

bool HandlerList::Any() const {
    return handlers &&
           std::ranges::any_of(*handlers, [](const auto& handler) { return !handler->owner.Lost(); });
}
