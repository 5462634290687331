#pragma once

#include "engine/scene/Component.h"
#include "progression/production/IWorkshop.h"
#include "settlement/state/SettlementManagerState.h"

class FloatingNotifyPool;
class SettlementManager;
class WorkshopUpgrade;
class WorkshopUpgradeUI;
enum class TutorialActions : uint8_t;

/// What field, mill and logging camp share: workers on a route of their own, a cycle, room for goods, and the
/// slots from which a `WorkshopUpgrader` sets all three.
class Workshop : public Component, public IWorkshop {
public:
    /// What sets the three apart.
    struct Trade {
        HeroPlace place;
        std::string_view layer;
        TutorialActions onWorkerAdded;
    };

    const Trade trade;
    Ref<SettlementManager> manager;
    Ref<WorkshopUpgrade> upgrade;
    /// The seconds of one cycle.
    float productionInterval;
    /// How many goods may wait for a carrier.
    int capacity;
    int maxWorkers = 2;
    /// Shows what has been made.
    Ref<FloatingNotifyPool> notifyPool;
    Vec3 notifyOffset{0};
    /// Asks a young player for more workers.
    Ref<Node> bubbleTip;
    /// The bubble goes once the workshop has this many.
    int workersForNoTip = 0;
    /// The yellow marker that asks for a tap.
    Ref<Node> marker;

    /// The booster's factor.
    float workerSpeedMultiplier = 1;
    /// The efficiency of the first worker, the second, and so on.
    std::vector<float> workerSpeedMultiplierLevel;
    double TimeFinishProduction = 0;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;

    HeroPlace Place() const override { return trade.place; }
    int Capacity() const override { return capacity; }
    float CycleSeconds() const override { return productionInterval; }
    double CycleEnd() const override { return TimeFinishProduction; }
    std::vector<int> WorkerIds() const override;
    bool HasWorkers() const { return !WorkerIds().empty(); }
    /// While a tip asks for somebody to work here, the whole building does what its sign does.
    bool AnswersTap() override;
    /// The workers as of the last save.
    virtual const std::vector<CitizenState>& SavedWorkers() const = 0;

    float GetWorkerSpeedMultiplier(int numberWorker) const;
    /// A number past the last worker adds one more.
    void UpdateWorkerSpeedMultiplier(int numberWorker, float newValue);
    bool IsBoosted() const { return workerSpeedMultiplier > 1.001f; }
    void ShowAttentionMarker() const;
    void HideAttentionMarker() const;

protected:
    Workshop(Trade trade, float productionInterval, int capacity)
        : trade(trade), productionInterval(productionInterval), capacity(capacity) {}

    /// Links the hero of a new record, shows the hint where it is due, and puts the saved workers to work.
    template <class Kind> void TakeUp(std::shared_ptr<Kind>& slots) {
        if (!slots)
            slots = std::make_shared<Kind>();
        TakeUp();
    }
    /// The workshop's screen while it is open, else null.
    Ref<WorkshopUpgradeUI> Screen() const;
    /// Notes when the cycle that begins now will end, and answers its seconds.
    float BeginCycle();
    void HideTipIfStaffed() const;

private:
    void TakeUp();

    double answeredTapAt = -1;
};
