#pragma once

#include "engine/core/Ref.h"

#include <functional>

// All that is global lives here and ends with the engine, the youngest first. Nothing else in the game is
// static and changes: that is what lets every test start afresh.

/// Runs once, at the next reset.
void OnGlobalsReset(std::function<void()> forget);
void ResetGlobals();

namespace detail {
template <class T> inline T* global = nullptr;
}

/// Makes the one `T`, or the one `Twin` that stands behind the interface `T` and answers to both names.
template <class T, class Twin = T, class... A> Twin& Provide(A&&... arguments) {
    auto* made = new Twin(std::forward<A>(arguments)...);
    OnGlobalsReset([made, before = detail::global<T>, twinBefore = detail::global<Twin>] {
        delete made;
        detail::global<Twin> = twinBefore;
        detail::global<T> = before;
    });
    detail::global<T> = detail::global<Twin> = made;
    return *made;
}

/// The one `T` of the running engine, made on first use where nobody provided it.
template <class T> T& The() {
    if (detail::global<T>) [[likely]]
        return *detail::global<T>;
    if constexpr (std::is_default_constructible_v<T>)
        return Provide<T>();
    else
        throw Absent("nobody provided the " + TypeName(typeid(T)));
}

/// Null while nobody has made or asked for it.
template <class T> T* TheIfAny() {
    return detail::global<T>;
}
