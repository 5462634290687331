#pragma once

#include "foundation/log/Log.h"
#include "foundation/pool/CacherObjects.h"
#include "foundation/registry/ObjectCollect.h"

/// The missiles of one kind, for all who shoot them.
template <class T> class BulletPool : public CacherObjects<T> {
public:
    const std::string ID;

    BulletPool(std::string id, typename CacherObjects<T>::Creator creator, int maxInstances)
        : CacherObjects<T>(std::move(creator), maxInstances), ID(std::move(id)) {}

private:
    template <class> friend class BulletPoolShare;

    int users = 0;
};

/// One user's hold on the pool of an id. The first makes the pool, and it ends with the last; so `creator`
/// must not refer to the user.
template <class T> class BulletPoolShare {
public:
    BulletPoolShare(const std::string& id, typename BulletPool<T>::Creator creator, int maxInstances)
        : pool(ObjectCollect::Get<BulletPool<T>>([&](const auto& known) { return known.ID == id; })) {
        if (!pool) {
            pool = ObjectCollect::Registry(Make<BulletPool<T>>(id, std::move(creator), maxInstances));
            Log::Info("CreatePool");
        }
        ++pool->users;
    }
    BulletPoolShare(const BulletPoolShare&) = delete;
    BulletPoolShare& operator=(const BulletPoolShare&) = delete;
    ~BulletPoolShare() {
        if (pool && --pool->users == 0)
            ObjectCollect::Unregistry(*pool);
    }

    /// Null while all are out.
    Ref<T> Take() const { return pool ? pool->GetObject() : nullptr; }

private:
    Ref<BulletPool<T>> pool;
};
