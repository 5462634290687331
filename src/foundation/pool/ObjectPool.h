#pragma once

#include "foundation/pool/IPoolObject.h"

#include <vector>

/// Makes objects that are dear to make, up to a limit, and hands them out again, the last released first.
/// It owns all it has made, also while they are out: they end with it.
template <class T> class ObjectPool : public Tracked {
public:
    /// May answer null, and then nothing is handed out.
    using Creator = std::function<Owned<T>()>;
    using Visitor = std::function<void(T&)>;

    int MaxInstances;

    explicit ObjectPool(Creator creator, int maxInstances = 20, int defaultInstance = 0)
        : MaxInstances(maxInstances), creator(std::move(creator)) {
        for (int i = 0; i < defaultInstance; ++i)
            if (const auto object = Create())
                pool.push_back(object);
    }

    /// How many are free.
    int Size() const { return static_cast<int>(pool.size()); }
    /// How many were made. `Clear` does not lower it.
    int InstanceCount() const { return instanceCount; }

    /// Null when all are out and no more may be made.
    virtual Ref<T> GetObject() {
        while (!pool.empty()) {
            const auto object = std::move(pool.back());
            pool.pop_back();
            if (object)
                return object;
        }
        return instanceCount < MaxInstances ? Create() : nullptr;
    }
    /// Does not wait: on one thread nothing could come back meanwhile.
    Ref<T> WaitForObject() { return ObjectPool::GetObject(); }

    virtual void Release(const Ref<T>& object) { pool.push_back(object); }

    /// Shows the free objects to `onPreRemove` and ends them.
    virtual void Clear(const Visitor& onPreRemove) { End(pool, onPreRemove); }

protected:
    void End(std::vector<Ref<T>>& list, const Visitor& onPreRemove) {
        const auto leaving = std::exchange(list, {});
        for (const auto& object : leaving)
            if (object && onPreRemove)
                onPreRemove(*object);
        std::erase_if(made, [&](const Owned<T>& object) {
            return std::find(leaving.begin(), leaving.end(), object.get()) != leaving.end();
        });
        // One may have released itself on its way out.
        std::erase_if(pool, [](const Ref<T>& object) { return !object; });
    }

private:
    Ref<T> Create() {
        auto owned = creator();
        const Ref<T> object = owned;
        if (!object)
            return {};
        made.push_back(std::move(owned));
        object->onRelease.Add(*this, [this, object] { Release(object); });
        ++instanceCount;
        return object;
    }

    Creator creator;
    OwnedList<T> made;
    std::vector<Ref<T>> pool;
    int instanceCount = 0;
};
