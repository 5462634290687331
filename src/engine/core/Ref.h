#pragma once

#include "engine/core/As.h"
#include "engine/core/Tracked.h"

#include <concepts>
#include <stdexcept>

/// Thrown where something is used that is not there (any more). It ends one callback, never the game.
struct Absent : std::runtime_error {
    using runtime_error::runtime_error;

    /// Names the type that `pointer` points to, which may be incomplete.
    [[noreturn]] static void Throw(const std::type_info& pointer, bool hasEnded);
};

/// Ends a routine that waited for another whose object has ended. It is no error, and is not logged.
struct CutOff : Absent {
    CutOff() : Absent("waited for a routine whose object has ended") {}
};

/// Looks at a tracked object without owning it, and reads as null once that has ended.
/// `T` may be an interface of the object.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(U* object) : object(object), watch(BodyOf(object)) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(U& object) : Ref(&object) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : object(other.Get()), watch(other.watch) {}
    Ref(T* object, const Tracked* body) : object(object), watch(object ? body : nullptr) {}

    explicit operator bool() const { return watch.Target() != nullptr; }
    /// Whether there was a target and it has ended.
    bool Lost() const { return watch.Lost(); }
    T* Get() const { return *this ? object : nullptr; }
    const Tracked* Body() const { return watch.Target(); }
    T& operator*() const { return *operator->(); }
    T* operator->() const {
        if (!*this)
            Absent::Throw(typeid(T*), Lost());
        return object;
    }

    /// The same object as another of its classes or interfaces; null if it is none.
    template <class U> Ref<U> As() const { return {::As<U>(Body()), Body()}; }

    /// All that have ended are equal to null, and so to each other.
    template <class U> bool operator==(const Ref<U>& other) const { return Body() == other.Body(); }
    bool operator==(const T* other) const { return Get() == other; }

private:
    template <class> friend class Ref;

    template <class U> static const Tracked* BodyOf(U* object) {
        if constexpr (std::is_convertible_v<U*, const Tracked*>) {
            return object;
        } else {
            const auto* body = dynamic_cast<const Tracked*>(object);
            if (object && !body)
                throw std::logic_error(TypeName(typeid(*object)) + " is not Tracked, so no Ref can watch it");
            return body;
        }
    }

    T* object = nullptr;
    Watch watch;
};

template <class T> Ref(T*) -> Ref<T>;
