#pragma once

#include "engine/core/Guarded.h"

#include <functional>
#include <memory>
#include <vector>

/// What all events share, whatever their arguments.
class HandlerList {
public:
    /// For the few handlers that end before their owner. An unknown id is ignored.
    void Remove(int id);
    void RemoveAllOf(const Tracked& owner);
    void Clear();
    bool Any() const;

    /// Of all events together: the handlers whose owners are still there.
    static int CountLiving();

protected:
    struct Handler {
        Handler();
        Handler(const Handler&) = delete;
        ~Handler();

        Watch owner;
        int id = 0;
        bool removed = false;

        // All handlers form one chain, for the count.
        Handler *older = nullptr, *younger = nullptr;
        static inline Handler* youngest = nullptr;
    };
    using List = std::vector<std::shared_ptr<Handler>>;

    int Append(const Tracked& owner, std::shared_ptr<Handler> handler);

    /// A raise holds on to the list, so a change during it makes a new one.
    std::shared_ptr<List> handlers;

private:
    List& Changeable();
    void RemoveWhere(const std::function<bool(const Handler&)>& test);
};

/// Handlers run in the order added, on the list as it was when the raise began. One whose owner is gone never
/// runs, so nobody unsubscribes; one that throws is logged and the next one runs.
template <class... A> class Event : public HandlerList {
public:
    using Function = std::function<void(A...)>;

    int Add(const Tracked& owner, Function function) {
        if (!function)
            return 0;
        return Append(owner, std::make_shared<Typed>(std::move(function)));
    }

    /// Takes the place of that owner's earlier handlers; those of others, such as a click's sound, stay.
    int Replace(const Tracked& owner, Function function) {
        RemoveAllOf(owner);
        return Add(owner, std::move(function));
    }

    /// Makes this the only handler, whoever added the others.
    int Set(const Tracked& owner, Function function) {
        Clear();
        return Add(owner, std::move(function));
    }

    void Raise(A... arguments) const {
        EachHandler([&](const Typed& handler) { handler.function(arguments...); });
    }

protected:
    struct Typed : Handler {
        explicit Typed(Function function) : function(std::move(function)) {}

        Function function;
    };

    template <class Call> void EachHandler(Call&& call) const {
        if (!handlers)
            return;
        const auto snapshot = handlers;
        for (const auto& handler : *snapshot)
            if (handler->owner.Target())
                Guarded(handler->owner, [&] { call(static_cast<const Typed&>(*handler)); });
    }
};
