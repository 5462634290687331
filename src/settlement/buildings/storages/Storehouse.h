#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <span>

class FloatingNotifyPool;
class SettlementManager;
class StorageRenderer;

/// What the bread storage and the wood storage share: a stock, and a capacity that gold raises level by
/// level.
class Storehouse : public Component {
public:
    int baseCapacity;
    Ref<SettlementManager> manager;
    Ref<StorageRenderer> view;
    /// Shows what arrives.
    Ref<FloatingNotifyPool> notifyPool;
    Vec3 notifyOffset{0};

    /// With the amount that was brought, whether it had room or not.
    Event<int> onAdded;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;

    int Level() const { return Record().level; }
    int Stock() const { return Record().stock; }
    int Capacity() const { return GetCapacity(Level()); }
    virtual int GetCapacity(int level) const = 0;
    /// The gold that the step from that level to the next costs.
    int GetCostUpgrade(int level) const;
    bool HasNextLevel() const;
    bool CanUpgrade() const;

    /// What does not fit is lost.
    void Add(int amount);
    /// Answers how much there was to take.
    int Take(int amount);
    bool UpgradeStorage(const std::function<void()>& onSuccess = {});

protected:
    struct Numbers {
        int& level;
        int& stock;
    };

    explicit Storehouse(int baseCapacity) : baseCapacity(baseCapacity) {}

    virtual Numbers Record() const = 0;
    /// The prices from level 1 on. The last one holds for all later levels.
    virtual std::span<const int> Costs() const = 0;
    virtual void OnUpgraded() {}
    void ShowNewRecord();
};
