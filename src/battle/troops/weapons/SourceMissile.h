#pragma once

#include "battle/troops/weapons/BulletPool.h"
#include "battle/troops/weapons/SourceOnMuzzle.h"

/// Lays missiles of the kind `T` on a muzzle, from a shared pool or of its own making, and sends them off.
template <class T> class SourceMissile : public SourceOnMuzzle {
public:
    /// What it has not fired goes back to the pool; what is in the air flies on while the pool has users.
    ~SourceMissile() override {
        for (const auto& missile : unfired)
            if (missile)
                missile->PutAway();
    }

    /// The missile rides on the muzzle until it is fired.
    Ref<ICannonBullet> Spawn() override {
        const auto missile = !muzzle ? nullptr : pool ? pool->Take() : Create();
        if (missile) {
            missile->Setup(numbers, muzzle);
            unfired.push_back(missile);
        }
        return missile;
    }

    void Force(const Ref<ICannonBullet>& bullet, Vec3 targetPos) override {
        if (muzzle)
            std::erase(unfired, bullet);
        SourceOnMuzzle::Force(bullet, targetPos);
    }

protected:
    SourceMissile(int idSource, Ref<Node> muzzle, float startForce, Ref<Node> model, typename T::Data numbers)
        : SourceOnMuzzle(idSource, std::move(muzzle), startForce), model(std::move(model)),
          numbers(std::move(numbers)) {}

    void JoinPool(const std::string& id, int mostOfOneId) {
        pool.emplace(id, [pattern = model] { return Make<T>(pattern); }, mostOfOneId);
    }

private:
    Ref<T> Create() {
        const Ref<T> missile = unpooled.emplace_back(Make<T>(model));
        missile->onRelease.Add(*this, [this, made = missile.Get()] {
            std::erase_if(unpooled, [&](const auto& owned) { return owned.get() == made; });
        });
        return missile;
    }

    Ref<Node> model;
    typename T::Data numbers;
    std::optional<BulletPoolShare<T>> pool;
    OwnedList<T> unpooled;
    std::vector<Ref<T>> unfired;
};
