#pragma once

#include "engine/tweens/Tween.h"
#include "foundation/ui/Screen.h"
#include "progression/cards/UpgradeEffectPlayer.h"
#include "progression/production/WorkerSlotView.h"
#include "progression/production/WorkshopUpgrade.h"

#include <limits>

class GameInfoRegistredObject;

/// The screen of field, mill or logging camp: its goods as they are made and fetched, and its tool, hero,
/// booster and workers to spend cards on. The three templates start from "cards/Workshop".
class WorkshopUpgradeUI : public Component {
public:
    Required<Label> txtGoodsCounter;
    /// The mill's grain.
    Ref<Label> txtSuppliesCounter;
    Required<ProgressBarRectMask2D> productionProgressBar;
    /// The parent of all that flies, and the templates of that.
    Required<Node> flights, popupNumberPrefab, maxCapacity, flyingIcon;
    SpriteName goodsIcon;

    /// The tool: scythe, gear or saw.
    Required<Image> imgGear;
    Required<Label> txtGearLvl, txtInterval, txtMaxWorker, txtCapacity;
    Required<ProgressBarRectMask2D> gearMask;
    Required<Button> btnGearUpgrade;
    /// What it and the booster's button answer while they are locked.
    Required<Label> whyNoGear, whyNoBooster;
    bool intervalWithUnit = false;
    /// What the next level brings, shown while it can be had.
    Required<Node> infoUpgradeGear;
    Required<Label> txtSpeedProdTopUp, txtMaxWorkerTopUp, txtCapacityTopUp;

    Required<Image> imgHero;
    Required<Label> txtHeroSpeed, txtHeroCapacity;
    Required<Button> btnSelectHero;
    SpriteName emptyHeroSprite;
    std::string emptyHeroText = "-";

    Required<Image> imgBooster;
    Required<Label> txtBoosterTimer;
    Required<Button> btnApplyBooster;
    Required<Node> infoSpeedUp;
    SpriteName emptyBoosterSprite;

    std::vector<Ref<WorkerSlotView>> workerViews;
    Required<Node> infoUpgradeWorker;
    SpriteName emptyWorkerSprite;

    Required<UpgradeEffectPlayer> effectUpgrade;

    /// Opens the workshop's screen in place of its last one. Null while the workshop has not loaded, and
    /// with an error where template or canvas are missing.
    static Ref<WorkshopUpgradeUI> CreateUI(WorkshopUpgrade& upgrade);

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    void Update() override;
    void OnDisable() override;

    /// Binds the screen to a workshop that has loaded, and gives each of its workers a row.
    void SetDependencies(WorkshopUpgrade& of);
    void RefreshAll();

    // What the workshop tells its screen.
    void StartProduction(float seconds);
    /// To be called before the supplies are taken.
    void StartProduction(int useGrainAmount, float seconds);
    void AddGoods(int beforeAmount, int changeAmount);
    void AddSupplies(int beforeAmount, int changeAmount);
    void TakeForDelivery(int afterAmount, int takeAmount, int idWorkerView);
    void MaxCapacity();

private:
    bool IsReady() const { return upgrade && upgrade->IsReady(); }

    void RefreshProduction();
    void RefreshGear();
    void VisibleGearUpgradeParam(bool visible);
    void RefreshWorkingValues();
    void RefreshHero();
    void RefreshWorkers();
    void RefreshBooster();
    /// It is not sold where it would bring nothing.
    void RefreshBoosterOffer();
    void RefreshBoosterTimer();

    void OnGearUpgrade();
    void OnWorkerUpgrade(int index);
    void OnApplyBooster();
    void OnSelectHero();
    void Celebrate(const Image& raised, const std::string& sound);

    void ShowChange(Label& counter, int amount, int change);
    void ShowPopupNumber(const Label& counter, int value) const;
    Ref<Node> PutOver(const Label& counter, const Ref<Node>& pattern) const;

    Ref<WorkshopUpgrade> upgrade;
    /// Keeps taps away from the village while the screen is open.
    Ref<GameInfoRegistredObject> blocker;
    Tween productionRun;
    bool showsRunningBooster = false;
};
