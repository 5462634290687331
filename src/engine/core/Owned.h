#pragma once

#include "engine/core/Ref.h"

#include <vector>

/// The one owner of a tracked object. Letting go ends the object at once, with the parts that its members
/// hold, and the loop frees it later. So a handler may let go of the very object that is calling it.
template <class T> class Owned final : private Holder {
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
            Absent::Throw(typeid(T*), false);
        return object;
    }

    template <class U>
        requires std::convertible_to<T*, U*>
    operator Ref<U>() const& {
        return {object, body};
    }
    /// A `Ref` to what a temporary owns would be null at once.
    template <class U> operator Ref<U>() const&& = delete;
    template <class U> Ref<U> As() const { return {::As<U>(body), body}; }

private:
    template <class> friend class Owned;
    template <class U, class... A> friend Owned<U> Make(A&&...);

    template <class> friend class OwnedList;

    explicit Owned(std::in_place_t, T* made) : object(made), body(made) { body->bytesIfOwned = sizeof(T); }

    /// The memory stays, for the destructor of the object that holds this.
    void EndHeld() override {
        if (body)
            body->End();
    }

    T* object = nullptr;
    Tracked* body = nullptr;
};

template <class T, class... A> [[nodiscard]] Owned<T> Make(A&&... arguments) {
    return Owned<T>(std::in_place, new T(std::forward<A>(arguments)...));
}

/// A list of parts that end with the object that holds it. Those in a plain vector end only when it is freed.
template <class T> class OwnedList final : public std::vector<Owned<T>>, private Holder {
public:
    OwnedList() = default;
    OwnedList(OwnedList&& other) noexcept : std::vector<Owned<T>>(std::move(other)) {}
    OwnedList& operator=(OwnedList&& other) noexcept {
        std::vector<Owned<T>>::operator=(std::move(other));
        return *this;
    }

private:
    void EndHeld() override {
        for (size_t i = 0; i < this->size(); ++i)
            (*this)[i].EndHeld();
    }
};
