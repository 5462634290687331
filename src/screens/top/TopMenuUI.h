#pragma once

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "foundation/ui/Screen.h"
#include "screens/top/ResourceCounter.h"

struct CommanderInfo;

/// A bar needs gold and flags, and may leave out all the rest.
class TopMenuUISettings : public Component {
public:
    Required<Label> gold, xp;
    Ref<Label> totalArmy, wood, bread, populationSettlement;
    /// Played when a counter counts. Their nodes are where the tokens land.
    Required<EffectCompoundSettings> effctUpXp, effctUpGold;
    Ref<EffectCompoundSettings> effctUpWood, effctUpBread, effctUpArmy;
    Ref<Image> avatar;
    Ref<Button> testCoin;
    Ref<Toggle> sound; ///< Opens and closes the settings, despite its name.
    Ref<Button> topUpGold;
    ResourcesHoower::ResourcesHoowerData hoowerData;

    void Fields(FieldVisitor& v) override;
};

/// The bar of counters across the top of the screen.
class TopMenuUI : public ScreenOf<TopMenuUISettings> {
public:
    /// At every seventh tap on the coin.
    Event<> onGetTestCoin;
    Event<bool> onSettings;
    Event<> onTopUpGold;

    explicit TopMenuUI(const Ref<Node>& pattern);

    ResourcesHoower& HoowerGold() { return gold.Hoower(); }
    ResourcesHoower& HoowerFlag() { return flags.Hoower(); }
    ResourcesHoower& HoowerWood() { return wood.Hoower(); }
    ResourcesHoower& HoowerBread() { return bread.Hoower(); }
    ResourcesHoower& HoowerArmy() { return army.Hoower(); }
    /// Deactivates all five collectors.
    void StopFlights();

    // With `runEffect` the counter counts to the amount in two seconds.
    virtual void SetGold(int amount, bool runEffect) { gold.Set(amount, runEffect); }
    void SetFlags(int amount, bool runEffect) { flags.Set(amount, runEffect); }
    void SetWood(int amount, bool runEffect) { wood.Set(amount, runEffect); }
    void SetBread(int amount, bool runEffect) { bread.Set(amount, runEffect); }
    void SetArmy(int amount, bool runEffect) { army.Set(amount, runEffect); }
    void SetPopulation(int amount, bool runEffect) { population.Set(amount, runEffect); }
    /// An empty name leaves the picture as it is.
    void SetAvatar(const std::string& sprite);
    /// For a settings window that was closed by other means: moves the toggle without raising `onSettings`.
    void SetSettingsOpen(bool open);
    /// The gear is shown only where the settings can be opened.
    void OfferSettings(bool offered);
    void ShowTopUpGold() { SwitchTopUpGold(true); }
    void HideTopUpGold() { SwitchTopUpGold(false); }

    /// Puts the bar over the windows that are up. Later ones cover it again.
    void LiftOverWindows();
    /// Its place among the pages and windows. An index above 11 is over the windows.
    void UpdateSibling(int index);

    /// Keeps the counters in step with the registered user and the settlement.
    void StartUpdate() { updateField = StartTask(Refresh()); }
    void StopUpdate() { updateField.reset(); }
    /// While the answer is kept, the refresh leaves the gold of every bar alone: gold that the record holds
    /// already can then be counted when its coins fly.
    [[nodiscard]] static Owned<Tracked> RestGold();

protected:
    /// Brings gold and flags up to the record, in every frame of the refresh.
    virtual void Follow(const CommanderInfo& profile);

private:
    Routine Refresh();
    void Tap();
    void SwitchTopUpGold(bool on);
    std::array<ResourcesHoower*, 5> Hoowers();

    ResourceCounter gold, flags, army, wood, bread, population;
    int countTap = 0;
    Task updateField;
};
