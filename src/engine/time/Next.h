#pragma once

#include "engine/core/Event.h"
#include "engine/time/Routine.h"

#include <optional>
#include <tuple>

namespace detail {

template <class... A> struct HeardOf {
    using Type = std::optional<std::tuple<std::decay_t<A>...>>;
};
template <class A> struct HeardOf<A> {
    using Type = std::optional<std::decay_t<A>>;
};
template <> struct HeardOf<> {
    using Type = bool;
};

} // namespace detail

/// Waits for the next raise of an event, or the next that passes a test, and yields what was raised: true,
/// the one argument, or a tuple of them. It yields false or nothing where the event is gone or was cleared.
///
///     if (co_await Next(ok->onClick))
///         Take();
///
/// It listens from the moment it is made, so it can be made before the call that may raise at once.
template <class... A> class [[nodiscard]] Next final : public Wait {
public:
    using Heard = typename detail::HeardOf<A...>::Type;

    explicit Next(Event<A...>& event) : Next(event, [](const auto&...) { return true; }) {}
    template <class Test> Next(Event<A...>& event, Test test) {
        auto token = std::make_shared<char>();
        heldByEvent = token;
        event.Add(*listener, [&heard = listener->heard, token, test](A... arguments) {
            if (heard || !test(arguments...))
                return;
            if constexpr (sizeof...(A) == 0)
                heard = true;
            else
                heard.emplace(arguments...);
        });
    }

    /// An owner for further handlers, which ends with this wait.
    const Tracked& Owner() const { return *listener; }

    bool Ready() override { return listener->heard || heldByEvent.expired(); }
    Heard await_resume() const { return listener->heard; }

private:
    struct Listener : Tracked {
        Heard heard{};
    };

    bool Begin() override { return !Ready(); }

    std::unique_ptr<Listener> listener = std::make_unique<Listener>();
    std::weak_ptr<char> heldByEvent;
};
