#include "progression/production/WorkshopUpgradeUI.h"

#include "engine/scene/Scene.h"
#include "foundation/sound/SoundPlayer.h"
#include "player/GameData.h"
#include "progression/heroes/CardSpriteDB.h"
#include "progression/heroes/HeroTeamPanel.h"
#include "screens/registry/GameInfoRegistredObject.h"

COMPONENT_AFTER(WorkshopUpgradeUI, CardWindow, production, tool, hero, booster, workers, effectUpgrade)

namespace {

std::string GainText(int gain) {
    return gain == 0 ? "-" : Strings::Format("+{0}", gain);
}

} // namespace

Ref<WorkshopUpgradeUI> WorkshopUpgradeUI::CreateUI(WorkshopUpgrade& upgrade) {
    if (!upgrade.IsReady())
        return {};
    if (upgrade.ui)
        upgrade.ui->GetNode().Destroy();
    const auto& kind = upgrade.GetKind();
    const auto window = PutUp(kind.screen, kind.screenMissing, "CanvasBaza", kind.canvasMissing);
    if (!window)
        return {};
    const auto screen = upgrade.ui = window->Get<WorkshopUpgradeUI>();
    screen->upgrade = upgrade;
    screen->SeatWorkers();
    screen->RefreshAll();
    return screen;
}

void WorkshopUpgradeUI::Awake() {
    CardWindow::Awake();
    tool.btnUpgrade->onClick.Add(*this, [this] { OnToolUpgrade(); });
    hero.btnSelect->onClick.Add(*this, [this] { OnSelectHero(); });
    booster.btnApply->onClick.Add(*this, [this] { OnApplyBooster(); });
    for (int index = 0; const auto& view : workers.views)
        view->btnUpgrade->onClick.Add(*this, [this, index = index++] { OnWorkerUpgrade(index); });
}

void WorkshopUpgradeUI::SeatWorkers() {
    const auto ids = upgrade->Workshop()->WorkerIds();
    for (size_t i = 0; i < std::min(ids.size(), workers.views.size()); ++i)
        workers.views[i]->IDCitizen = ids[i];
}

void WorkshopUpgradeUI::OnEnable() {
    if ((blocker = GameInfoRegistredObject::Find("Block3D")))
        blocker->Active(true);
}

void WorkshopUpgradeUI::OnDisable() {
    if (blocker)
        blocker->Active(false);
}

void WorkshopUpgradeUI::Update() {
    if (!IsReady())
        return;
    RefreshWorkingValues();
    if (showsRunningBooster)
        RefreshBooster();
}

void WorkshopUpgradeUI::RefreshAll() {
    if (!IsReady())
        return;
    RefreshProduction();
    RefreshTool();
    RefreshHero();
    RefreshWorkers();
    RefreshBooster();
}

void WorkshopUpgradeUI::RefreshTool() {
    const auto slots = upgrade->Slots();
    const GearSlot& slot = slots->Tool;
    tool.img->sprite = CardSpriteDB::GetSprite(slot.CardId());
    tool.txtLevel->SetText(std::to_string(slot.Level));
    tool.cards->SetProgress(upgrade->User()->GetCardCount(slot.CardId()), slot.CardsNeededForNextLevel());
    tool.txtMaxWorker->SetText(std::to_string(slot.MaxWorkers()));
    RefreshWorkingValues();

    tool.btnUpgrade->interactable = upgrade->CanLevelUpTool();
    tool.info->SetActive(tool.btnUpgrade->interactable);
    const float seconds = std::abs(upgrade->GetSpeedDiffNextLevel());
    tool.txtSpeedTopUp->SetText(seconds == 0 ? "-" : Strings::Format("{0:0.##}", seconds));
    tool.txtMaxWorkerTopUp->SetText(GainText(GearSlot::MaxWorkers(slot.Level + 1) - slot.MaxWorkers()));
    tool.txtCapacityTopUp->SetText(GainText(GearSlot::Capacity(slot.Level + 1) - slot.Capacity()));
}

// The workshop takes its values from the slots once a frame, so they follow a change a little later.
void WorkshopUpgradeUI::RefreshWorkingValues() {
    const auto workshop = upgrade->Workshop();
    const auto seconds = Strings::Format("{0:0.00}", workshop->CycleSeconds());
    if (tool.intervalWithUnit)
        tool.txtInterval->SetKey("Cards.Seconds", seconds);
    else
        tool.txtInterval->SetText(seconds);
    tool.txtCapacity->SetText(std::to_string(workshop->Capacity()));
}

void WorkshopUpgradeUI::RefreshHero() {
    upgrade->DropAbsentHero();
    const auto card = upgrade->Slots()->Hero.AbilityCard;
    hero.img->sprite = card ? CardSpriteDB::GetSprite(card->Id) : hero.emptySprite;
    hero.txtSpeed->SetText(card ? Strings::Format("{0:0}%", upgrade->HeroSpeedPercent()) : hero.emptyText);
    hero.txtCapacity->SetText(card ? std::to_string(upgrade->HeroCapacityAdd()) : hero.emptyText);
}

void WorkshopUpgradeUI::RefreshWorkers() {
    const auto slots = upgrade->Slots();
    Ref<WorkerSlotView> lastReady;
    for (int i = 0; const auto& view : workers.views) {
        const auto* slot = slots->IsWorkerPlaceOpen(i) ? &slots->Workers[static_cast<size_t>(i)] : nullptr;
        view->Refresh(slot, *upgrade->User(), workers.emptySprite);
        if (view->CanUpgrade())
            lastReady = view;
        ++i;
    }
    workers.info->SetActive(lastReady && lastReady->IDCitizen != 0);
    if (workers.info->ActiveSelf())
        workers.info->SetParent(lastReady->GetNode(), Keep::Local);
}

void WorkshopUpgradeUI::RefreshBooster() {
    const BoosterSlot slot = upgrade->Slots()->Booster;
    showsRunningBooster = slot.Active();
    booster.img->sprite =
        slot.Active() && slot.BoosterId ? CardSpriteDB::GetSprite(*slot.BoosterId) : booster.emptySprite;
    if (slot.Active())
        booster.txtTimer->SetKey("Cards.Seconds", Strings::Format("{0:0}", slot.timer));
    else
        booster.txtTimer->SetText("-");
    booster.btnApply->interactable = upgrade->AvailableBooster().has_value();
    booster.info->SetActive(booster.btnApply->interactable);
}

void WorkshopUpgradeUI::OnToolUpgrade() {
    if (upgrade->LevelUpTool())
        Celebrate(*tool.img, "upgradeProd");
}

void WorkshopUpgradeUI::OnWorkerUpgrade(int index) {
    if (upgrade->LevelUpWorker(index))
        Celebrate(*workers.views[static_cast<size_t>(index)]->imgSlot, "upgradeProd");
}

void WorkshopUpgradeUI::OnApplyBooster() {
    if (upgrade->ApplyBooster())
        Celebrate(*booster.img, "speedUpProduction");
}

void WorkshopUpgradeUI::OnSelectHero() {
    if (const auto panel = The<GameData>().Objects.Get<HeroTeamPanel>())
        panel->OpenSelectMode(*this, [this](const auto& chosen) {
            if (upgrade->PostHero(chosen))
                Celebrate(*hero.img, "InstalledHeroCard");
        });
}

void WorkshopUpgradeUI::Celebrate(const Image& raised, const std::string& sound) {
    RefreshAll();
    effectUpgrade->Play(raised.GetNode());
    SoundPlayer::PlaySound(sound);
}
