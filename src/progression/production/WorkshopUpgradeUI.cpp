/*
 * Shows the slots and working values of one workshop and turns presses into level-ups, boosters
 * and a posted hero. CreateUI puts the window up, binds it to the workshop and draws everything
 * once. After that Update polls what changes by itself, while a press that the workshop accepts
 * goes through Celebrate, which redraws the whole screen. Update and RefreshAll do nothing until a
 * loaded workshop is bound, so the binding has to come before the first refresh.
 */
#include "progression/production/WorkshopUpgradeUI.h"

#include "engine/scene/Scene.h"
#include "foundation/sound/SoundPlayer.h"
#include "player/GameData.h"
#include "progression/heroes/CardSpriteDB.h"
#include "progression/heroes/HeroTeamPanel.h"
#include "screens/registry/GameInfoRegistredObject.h"

COMPONENT(WorkshopUpgradeUI, txtGoodsCounter, txtSuppliesCounter, productionProgressBar, flights,
          popupNumberPrefab, maxCapacity, flyingIcon, goodsIcon, imgGear, txtGearLvl, txtInterval,
          txtMaxWorker, txtCapacity, gearMask, btnGearUpgrade, whyNoGear, intervalWithUnit, infoUpgradeGear,
          txtSpeedProdTopUp, txtMaxWorkerTopUp, txtCapacityTopUp, imgHero, txtHeroSpeed, txtHeroCapacity,
          btnSelectHero, emptyHeroSprite, emptyHeroText, imgBooster, txtBoosterTimer, btnApplyBooster,
          whyNoBooster, infoSpeedUp, emptyBoosterSprite, workerViews, infoUpgradeWorker, emptyWorkerSprite,
          effectUpgrade)

namespace {

// A gain of 1 reads "+1", and no gain reads "-" instead of "+0".
std::string GainText(int gain) {
    return gain == 0 ? "-" : Strings::Format("+{0}", gain);
}

} // namespace

Ref<WorkshopUpgradeUI> WorkshopUpgradeUI::CreateUI(WorkshopUpgrade& upgrade) {
    if (!upgrade.IsReady())
        return {};
    // A second call replaces the window, so the old one has to go before its reference is
    // overwritten below.
    if (upgrade.ui)
        upgrade.ui->GetNode().Destroy();
    const auto window = Screen::PutUp(upgrade.GetKind().screen, "CanvasBaza");
    if (!window)
        return {};
    const auto screen = upgrade.ui = window->Root()->Get<WorkshopUpgradeUI>();
    // Bound first, because RefreshAll returns at once while there is no workshop.
    screen->SetDependencies(upgrade);
    screen->RefreshAll();
    return screen;
}

void WorkshopUpgradeUI::Awake() {
    btnGearUpgrade->onClick.Add(*this, [this] { OnGearUpgrade(); });
    btnSelectHero->onClick.Add(*this, [this] { OnSelectHero(); });
    btnApplyBooster->onClick.Add(*this, [this] { OnApplyBooster(); });
    // Each handler keeps its own copy of the number, and the capture itself moves the counter on:
    // the first row gets 0, the second 1.
    for (int index = 0; const auto& view : workerViews)
        view->btnUpgrade->onClick.Add(*this, [this, index = index++] { OnWorkerUpgrade(index); });
}

void WorkshopUpgradeUI::SetDependencies(WorkshopUpgrade& of) {
    upgrade = of;
    const auto ids = upgrade->Workshop()->WorkerIds();
    // Stops at the shorter list. A row beyond the workers keeps the id it had, and id 0 counts as
    // nobody when goods are delivered.
    for (size_t i = 0; i < std::min(ids.size(), workerViews.size()); ++i)
        workerViews[i]->IDCitizen = ids[i];
}

void WorkshopUpgradeUI::OnEnable() {
    // Remembered, so that OnDisable switches off the very blocker that was switched on here. A
    // scene without one is allowed.
    if ((blocker = GameInfoRegistredObject::Find("Block3D")))
        blocker->Active(true);
}

void WorkshopUpgradeUI::OnDisable() {
    if (blocker)
        blocker->Active(false);
}

// Only the polled values are redrawn here. Tool, hero and worker rows wait for RefreshAll, so
// cards that arrive while the screen is open do not show in them by themselves.
void WorkshopUpgradeUI::Update() {
    if (!IsReady())
        return;
    RefreshWorkingValues();
    RefreshBoosterTimer();
}

void WorkshopUpgradeUI::RefreshAll() {
    if (!IsReady())
        return;
    RefreshProduction();
    RefreshGear();
    RefreshHero();
    RefreshWorkers();
    RefreshBooster();
}

void WorkshopUpgradeUI::RefreshGear() {
    const auto slots = upgrade->Slots();
    const GearSlot& slot = slots->Tool;
    imgGear->sprite = CardSpriteDB::GetSprite(slot.CardId());
    txtGearLvl->SetText(std::to_string(slot.Level));
    gearMask->SetProgress(upgrade->User()->GetCardCount(slot.CardId()), slot.CardsNeededForNextLevel());
    txtMaxWorker->SetText(std::to_string(slot.MaxWorkers()));
    RefreshWorkingValues();

    // Set before the preview, whose visibility is read from the button.
    btnGearUpgrade->interactable = upgrade->CanLevelUpGear();
    // With 3 cards of 4 the text asks for 1.
    whyNoGear->SetKey("Cards.Missing",
                      slot.CardsNeededForNextLevel() - upgrade->User()->GetCardCount(slot.CardId()));
    VisibleGearUpgradeParam(btnGearUpgrade->interactable);
}

// Compares the present level with the one after it. The texts are filled in even while the preview
// is hidden.
void WorkshopUpgradeUI::VisibleGearUpgradeParam(bool visible) {
    const GearSlot& slot = upgrade->Slots()->Tool;
    infoUpgradeGear->SetActive(visible);
    // The label names an amount of seconds, so the sign of the difference is dropped.
    const float seconds = std::abs(upgrade->GetSpeedDiffNextLevel());
    txtSpeedProdTopUp->SetText(seconds == 0 ? "-" : LocalizedNumber(seconds, "0.##"));
    // The limits are worked out from a level alone, so the next one can be asked for without
    // raising the slot. A level may leave the number of workers as it is, and then "-" is shown.
    txtMaxWorkerTopUp->SetText(GainText(GearSlot::MaxWorkers(slot.Level + 1) - slot.MaxWorkers()));
    txtCapacityTopUp->SetText(GainText(GearSlot::Capacity(slot.Level + 1) - slot.Capacity()));
}

// The workshop takes its values from the slots once a frame, so they follow a change a little later.
void WorkshopUpgradeUI::RefreshWorkingValues() {
    const auto workshop = upgrade->Workshop();
    const auto seconds = LocalizedNumber(workshop->CycleSeconds(), "0.00");
    // The same value reads "3.92s" with the unit and "3.92" without it.
    if (intervalWithUnit)
        txtInterval->SetKey("Cards.Seconds", seconds);
    else
        txtInterval->SetText(seconds);
    txtCapacity->SetText(std::to_string(workshop->Capacity()));
    // Goods and supplies change while the screen is open, so the booster's button is judged anew
    // with every refresh of these values.
    RefreshBoosterOffer();
}

void WorkshopUpgradeUI::RefreshBoosterOffer() {
    const bool isFull = upgrade->IsLeftFull();
    // Only a screen with a counter for supplies can starve. Elsewhere a stock of 0 must not lock
    // the button.
    const bool isStarved = txtSuppliesCounter && upgrade->Workshop()->Supplies() == 0;
    btnApplyBooster->interactable = upgrade->AvailableBooster() && !isFull && !isStarved;
    infoSpeedUp->SetActive(btnApplyBooster->interactable);
    // One reason is given at a time: a running booster comes before a missing card, and a full
    // store before missing grain.
    if (upgrade->Slots()->Booster.Active())
        whyNoBooster->SetKey("Tabs.NotYet");
    else if (!upgrade->AvailableBooster())
        whyNoBooster->SetKey("Cards.Missing", 1);
    else
        whyNoBooster->SetKey(isFull ? "Cards.Full" : "Cards.NoGrain");
}

void WorkshopUpgradeUI::RefreshHero() {
    // Comes before the slot is read, or a hero who is gone would be drawn once more.
    upgrade->DropAbsentHero();
    const auto card = upgrade->Slots()->Hero.AbilityCard;
    imgHero->sprite = card ? CardSpriteDB::GetSprite(card->Id) : emptyHeroSprite;
    txtHeroSpeed->SetText(card ? LocalizedShare(upgrade->HeroSpeedPercent()) : emptyHeroText);
    txtHeroCapacity->SetText(card ? std::to_string(upgrade->HeroCapacityAdd()) : emptyHeroText);
}

void WorkshopUpgradeUI::RefreshWorkers() {
    const auto slots = upgrade->Slots();
    // Ends up as the last row that can rise, so the one upgrade hint moves up the list as the
    // lower rows run out of cards.
    Ref<WorkerSlotView> lastReady;
    for (int i = 0; const auto& view : workerViews) {
        // The place is checked before the list is indexed, since there may be more rows than
        // slots. A null slot makes the row draw itself as locked.
        const auto* slot = slots->IsWorkerPlaceOpen(i) ? &slots->Workers[static_cast<size_t>(i)] : nullptr;
        view->Refresh(slot, *upgrade->User(), emptyWorkerSprite);
        if (view->CanUpgrade())
            lastReady = view;
        ++i;
    }
    // A row that has no worker's id gets no hint, even if it could rise.
    infoUpgradeWorker->SetActive(lastReady && lastReady->IDCitizen != 0);
    if (infoUpgradeWorker->ActiveSelf())
        infoUpgradeWorker->SetParent(lastReady->GetNode(), Keep::Local);
}

void WorkshopUpgradeUI::RefreshBooster() {
    const BoosterSlot slot = upgrade->Slots()->Booster;
    // Notes what is drawn, not what runs, and thereby tells the timer whether another redraw is
    // due.
    showsRunningBooster = slot.Active();
    imgBooster->sprite =
        slot.Active() && slot.BoosterId ? CardSpriteDB::GetSprite(*slot.BoosterId) : emptyBoosterSprite;
    if (slot.Active())
        txtBoosterTimer->SetKey("Cards.Seconds", Strings::Format("{0:0}", slot.timer));
    else
        txtBoosterTimer->SetText("-");
    RefreshBoosterOffer();
}

// When the booster has run out the flag is still set, so one last redraw puts back "-" and the
// empty sprite. That redraw clears the flag, and the polling ends.
void WorkshopUpgradeUI::RefreshBoosterTimer() {
    if (showsRunningBooster)
        RefreshBooster();
}

void WorkshopUpgradeUI::OnGearUpgrade() {
    if (upgrade->LevelUpGear())
        Celebrate(*imgGear, "upgradeProd");
}

void WorkshopUpgradeUI::OnWorkerUpgrade(int index) {
    // The index comes from the loop in Awake, so it always names one of the rows.
    if (upgrade->LevelUpWorker(index))
        Celebrate(*workerViews[static_cast<size_t>(index)]->imgSlot, "upgradeProd");
}

void WorkshopUpgradeUI::OnApplyBooster() {
    if (upgrade->ApplyBooster())
        Celebrate(*imgBooster, "speedUpProduction");
}

void WorkshopUpgradeUI::OnSelectHero() {
    if (const auto panel = The<GameData>().Objects.Get<HeroTeamPanel>())
        panel->OpenSelectMode(*this, [this](const auto& chosen) {
            if (upgrade->PostHero(chosen))
                Celebrate(*imgHero, "InstalledHeroCard");
        });
}

// To be called only after the workshop has accepted the change, because it redraws from the slots
// before the effect plays.
void WorkshopUpgradeUI::Celebrate(const Image& raised, const std::string& sound) {
    RefreshAll();
    effectUpgrade->Play(raised.GetNode());
    SoundPlayer::PlaySound(sound);
}
