#pragma once

#include "foundation/pool/ObjectPool.h"

/// A pool that also knows which of its objects are out.
template <class T> class CacherObjects : public ObjectPool<T> {
    using Pool = ObjectPool<T>;

public:
    Event<T&> onRegistry;
    /// Also raised for an object that was not out.
    Event<T&> onUnregistry;

    using Pool::Pool;

    Ref<T> GetObject() override {
        const auto object = Pool::GetObject();
        if (object) {
            collection.push_back(object);
            onRegistry.Raise(*object);
        }
        return object;
    }

    void Release(const Ref<T>& released) override {
        const auto object = released; // the caller may have passed an element of the list
        if (!object)
            return;
        if (const auto out = std::find(collection.begin(), collection.end(), object); out != collection.end())
            collection.erase(out);
        onUnregistry.Raise(*object);
        Pool::Release(object);
    }

    /// The objects that are out, in the order they were taken. It is the live list: to release while walking,
    /// use `Gets`.
    const std::vector<Ref<T>>& All() const { return collection; }

    template <class Filter> Ref<T> Get(Filter&& filter) const {
        for (const auto& object : collection)
            if (object && filter(*object))
                return object;
        return {};
    }
    template <class Filter> std::vector<Ref<T>> Gets(Filter&& filter) const {
        std::vector<Ref<T>> found;
        for (const auto& object : collection)
            if (object && filter(*object))
                found.push_back(object);
        return found;
    }

    /// Ends those that are out, then the free ones.
    void Clear(const typename Pool::Visitor& onPreRemove) override {
        Pool::End(collection, onPreRemove);
        Pool::Clear(onPreRemove);
    }
    /// Only forgets which are out, and the handlers of both events.
    void Clear() {
        collection.clear();
        onRegistry.Clear();
        onUnregistry.Clear();
    }

private:
    std::vector<Ref<T>> collection;
};
