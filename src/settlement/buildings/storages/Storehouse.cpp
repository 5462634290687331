/*
 * Works on the level and stock through the references that Record() returns, so each change lands
 * directly in the saved record of the derived storage. Capacity and prices come from the derived
 * class too, while the limit on levels and the gold come from the manager.
 */
#include "settlement/buildings/storages/Storehouse.h"

#include "engine/scene/Node.h"
#include "platform/Console.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "screens/registry/GameRegister.h"
#include "settlement/buildings/storages/StorageRenderer.h"
#include "settlement/state/SettlementManager.h"

namespace {

constexpr int pricedStorageLevels = 20;

} // namespace

void Storehouse::Fields(FieldVisitor& v) {
    v.All("baseCapacity, manager, view, notifyPool, notifyOffset", baseCapacity, manager, view, notifyPool,
          notifyOffset);
}

void Storehouse::OnEnable() {
    The<GameRegister>().Objects.Registry(*this);
}

void Storehouse::OnDisable() {
    The<GameRegister>().Objects.Unregistry(*this);
}

int Storehouse::GetCostUpgrade(int level) const {
    const auto costs = Costs();
    if (level < 1 || level > pricedStorageLevels) {
        Console::Error("Level {} is out of range (1..{}). Returning last cost.", level, pricedStorageLevels);
        return costs.back();
    }
    // Levels beyond the list share its last price: with 8 prices, level 20 reads index 7.
    return costs[std::min(static_cast<size_t>(level), costs.size()) - 1];
}

bool Storehouse::HasNextLevel() const {
    return manager && Level() < manager->data.maxStorageLevel;
}

bool Storehouse::CanUpgrade() const {
    return HasNextLevel() && manager->CanPay(GetCostUpgrade(Level()));
}

void Storehouse::Add(int amount) {
    if (amount <= 0)
        return;
    // Limiting the amount to the free room before adding keeps the sum from overflowing.
    Record().stock += std::min(amount, Capacity() - Stock());
    if (notifyPool)
        notifyPool->SpawnNotify(GetNode().Position() + notifyOffset, amount);
    onAdded.Raise(amount);
}

int Storehouse::Take(int amount) {
    const int taken = std::min(amount, Stock());
    Record().stock -= taken;
    return taken;
}

bool Storehouse::UpgradeStorage(const std::function<void()>& onSuccess) {
    // Payment is the last condition, so no gold leaves at the highest level. The price is read
    // before the level rises.
    if (!HasNextLevel() || !manager->Pay(GetCostUpgrade(Level())))
        return false;
    ++Record().level;
    OnUpgraded();
    if (onSuccess)
        onSuccess();
    return true;
}

void Storehouse::ShowNewRecord() {
    if (view)
        view->Init();
}
