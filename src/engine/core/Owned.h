#pragma once

#include "engine/core/Ref.h"

/// The one owner of a tracked object. Letting go ends the object at once and the loop frees it later,
/// so a handler may let go of the very object that is calling it.
template <class T> class Owned {
public:
    Owned() = default;
    Owned(std::nullptr_t) {}
    Owned(Owned&& other) noexcept
        : object(std::exchange(other.object, nullptr)), body(std::exchange(other.body, nullptr)) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Owned(Owned<U>&& other) noexcept
        : object(std::exchange(other.object, nullptr)), body(std::exchange(other.body, nullptr)) {}
    Owned& operator=(Owned other) noexcept {
        std::swap(object, other.object);
        std::swap(body, other.body);
        return *this;
    }
    ~Owned() { reset(); }

    void reset() {
        object = nullptr;
        if (body)
            Bury(std::exchange(body, nullptr));
    }

    explicit operator bool() const { return object != nullptr; }
    T* get() const { return object; }
    T& operator*() const { return *operator->(); }
    T* operator->() const {
        if (!object)
            throw Absent();
        return object;
    }

    template <class U>
        requires std::convertible_to<T*, U*>
    operator Ref<U>() const& {
        return {object, body};
    }
    template <class U> Ref<U> As() const { return {::As<U>(body), body}; }

private:
    template <class> friend class Owned;
    template <class U, class... A> friend Owned<U> Make(A&&...);

    T* object = nullptr;
    Tracked* body = nullptr;
};

template <class T, class... A> [[nodiscard]] Owned<T> Make(A&&... arguments) {
    Owned<T> owned;
    owned.body = owned.object = new T(std::forward<A>(arguments)...);
    return owned;
}
