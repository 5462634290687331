#pragma once

#include "engine/tweens/Tween.h"
#include "progression/cards/CardWindow.h"
#include "progression/cards/UpgradeEffectPlayer.h"
#include "progression/production/WorkerSlotView.h"
#include "progression/production/WorkshopUpgrade.h"

class GameInfoRegistredObject;

/// The screen of field, mill or logging camp: its goods as they are made and fetched, and its tool, hero,
/// booster and workers to spend cards on. The three templates start from "cards/Workshop".
class WorkshopUpgradeUI : public CardWindow {
public:
    struct Production {
        Required<Label> txtGoods;
        /// The mill's grain.
        Ref<Label> txtSupplies;
        Required<ProgressBarRectMask2D> bar;
        /// The parent of all that flies, and the templates of that.
        Required<Node> flights, popupNumber, maxCapacity, flyingIcon;
        SpriteName goodsIcon;
        FIELDS(txtGoods, txtSupplies, bar, flights, popupNumber, maxCapacity, flyingIcon, goodsIcon)
    };
    struct Tool {
        Required<Image> img;
        Required<Label> txtLevel, txtInterval, txtMaxWorker, txtCapacity;
        Required<ProgressBarRectMask2D> cards;
        Required<Button> btnUpgrade;
        bool intervalWithUnit = false;
        /// What the next level brings, shown while it can be had.
        Required<Node> info;
        Required<Label> txtSpeedTopUp, txtMaxWorkerTopUp, txtCapacityTopUp;
        FIELDS(img, txtLevel, txtInterval, txtMaxWorker, txtCapacity, cards, btnUpgrade, intervalWithUnit,
               info, txtSpeedTopUp, txtMaxWorkerTopUp, txtCapacityTopUp)
    };
    struct Hero {
        Required<Image> img;
        Required<Label> txtSpeed, txtCapacity;
        Required<Button> btnSelect;
        SpriteName emptySprite;
        std::string emptyText = "-";
        FIELDS(img, txtSpeed, txtCapacity, btnSelect, emptySprite, emptyText)
    };
    struct Booster {
        Required<Image> img;
        Required<Label> txtTimer;
        Required<Button> btnApply;
        Required<Node> info;
        SpriteName emptySprite;
        FIELDS(img, txtTimer, btnApply, info, emptySprite)
    };
    struct Workers {
        std::vector<Ref<WorkerSlotView>> views;
        Required<Node> info;
        SpriteName emptySprite;
        FIELDS(views, info, emptySprite)
    };

    Production production;
    Tool tool;
    Hero hero;
    Booster booster;
    Workers workers;
    Required<UpgradeEffectPlayer> effectUpgrade;

    /// Opens the workshop's screen in place of its last one. Null while the workshop has not loaded, and
    /// with an error where template or canvas are missing.
    static Ref<WorkshopUpgradeUI> CreateUI(WorkshopUpgrade& upgrade);

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    void Update() override;
    void OnDisable() override;

    void RefreshAll();

    // What the workshop tells its screen.
    void StartProduction(float seconds);
    /// To be called before the supplies are taken.
    void StartProduction(int usedSupplies, float seconds);
    void AddGoods(int beforeAmount, int changeAmount);
    void AddSupplies(int beforeAmount, int changeAmount);
    void TakeForDelivery(int afterAmount, int takeAmount, int citizenId);
    void MaxCapacity();

private:
    void SeatWorkers();
    bool IsReady() const { return upgrade && upgrade->IsReady(); }

    void RefreshProduction();
    void RefreshTool();
    void RefreshWorkingValues();
    void RefreshHero();
    void RefreshWorkers();
    void RefreshBooster();

    void OnToolUpgrade();
    void OnWorkerUpgrade(int index);
    void OnApplyBooster();
    void OnSelectHero();
    void Celebrate(const Image& raised, const std::string& sound);

    void ShowChange(Label& counter, int amount, int change);
    Ref<Node> PutOver(const Label& counter, const Ref<Node>& pattern) const;

    Ref<WorkshopUpgrade> upgrade;
    /// Keeps taps away from the village while the screen is open.
    Ref<GameInfoRegistredObject> blocker;
    Tween productionRun;
    bool showsRunningBooster = false;
};
