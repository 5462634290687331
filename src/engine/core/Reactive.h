#pragma once

#include "engine/core/Event.h"

/// A value that tells its subscribers when it changes. They always get the value as it is now, also when
/// one of them changed it on the way.
template <class T> class Reactive : private Event<const T&> {
    using Base = Event<const T&>;

public:
    Reactive() = default;
    Reactive(T value) : value(std::move(value)) {}
    Reactive(const Reactive&) = delete;
    Reactive& operator=(const Reactive&) = delete;
    ~Reactive() { Base::Clear(); }

    const T& Get() const { return value; }

    /// An equal value is silent.
    Reactive& operator=(T next) {
        if (!(next == value))
            Force(std::move(next));
        return *this;
    }

    void Force(T next) {
        value = std::move(next);
        Base::EachHandler([this](const auto& subscriber) {
            if (!subscriber.removed)
                subscriber.function(value);
        });
    }

    /// The subscriber gets the present value inside this call.
    int Subscribe(const Tracked& owner, typename Base::Function subscriber) {
        const int id = Base::Add(owner, subscriber);
        Guarded(Watch(&owner), [&] { subscriber(value); });
        return id;
    }

    // Unlike an event's, a subscriber that is removed while others are being told is not told any more.
    using Base::Any;
    using Base::Clear;
    using Base::Remove;
    using Base::RemoveAllOf;

private:
    T value{};
};
