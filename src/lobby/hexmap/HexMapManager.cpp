/*
 * Builds a level's cells from a save or from their defaults, and looks after settlements, bonuses
 * and the capture of the red town. InitializeMap must run first: it clears what was there, pairs
 * each view with its state and only then starts the parts that look cells up. The views and
 * currentHexMapState share the same cell states, so a change made through one is seen through the
 * other. Update does nothing until there is a state, then drives the battles and watches the town.
 */
#include "lobby/hexmap/HexMapManager.h"

#include "engine/render/scenery/Layouts.h"
#include "engine/time/RestsUntouched.h"
#include "foundation/log/Log.h"
#include "lobby/hexmap/SettlementManager.h"
#include "platform/Console.h"
#include "platform/time/Clock.h"
#include "screens/registry/GameRegister.h"

namespace Orvik::Hexmap {

namespace {

constexpr float secondsToSeeTheTownTaken = 2;
/// The cell that guards the leaderboard button in the first level.
constexpr int leaderboardCell = 8;

} // namespace

COMPONENT(HexMapManager, defaultBattleDuration, mapRender, player, infoBattle, bonusManager, btnLeaderboad,
          battlefield, battleWinSound, battleDrawSound, battleFailSound)

void HexMapManager::Awake() {
    GetNode().GetOrAdd<RestsUntouched>(); // or battles that nobody leads would cost an absent player his army
}

void HexMapManager::OnEnable() {
    if (!player)
        player = GetNode().GetOrAdd<HexMapPlayerAI>();
    // Time that the town was blue before the map was hidden does not count.
    townBlueFor = 0;
    battles->SendOut();
}

void HexMapManager::Update() {
    if (!currentHexMapState)
        return;
    battles->Update();
    WatchRedTown();
}

// Starts the level anew, from the save if it has cells, otherwise from the defaults. The given
// state is used itself and not copied, so the caller's pointer sees later changes.
void HexMapManager::InitializeMap(std::shared_ptr<HexMapState> newState, const std::string& playerID, int,
                                  const std::vector<HexBonusType>& usedBonuses) {
    ClearMap();
    // The loop below takes one view for each saved cell, so a larger save would reach past the
    // last view. It is dropped and the level starts fresh.
    if (newState && newState->hexCells.size() > Cells().size()) {
        Console::Warning("HexMapState hexCells != cellRenders count. saved hexs count {}, renderer {} ",
                         newState->hexCells.size(), Cells().size());
        newState.reset();
    }
    currentHexMapState = newState ? newState : std::make_shared<HexMapState>();

    auto& states = currentHexMapState->hexCells;
    // Asked before the loop, because BuildFreshCell fills the same list. With 19 views, a save of
    // 12 cells builds 12 and an empty one builds all 19.
    const bool saved = !states.empty();
    const size_t count = saved ? states.size() : Cells().size();
    std::vector<HexCellLogic> logics;
    for (size_t i = 0; i < count; ++i) {
        auto& view = *Cells()[i];
        // Set first, since BuildSavedCell uses it as the index into the saved cells.
        view.cellId = int(i);
        if (saved)
            BuildSavedCell(view, playerID);
        else
            BuildFreshCell(view, usedBonuses, playerID);
        if (auto& cell = view.State();
            cell.bonusType == HexBonusType::TROOP2 && Holds(usedBonuses, cell.bonusType))
            cell.bonusTaken = true;
        logics.push_back(view.cellLogic);
    }

    // The order matters: cells are looked up through mapRender, so it gets them before the bonuses
    // are placed, and battles resume last, when cells and owners are complete.
    mapRender->InitializeMap(logics);
    if (bonusManager)
        bonusManager->InitializeBonuses(Cells(), *this);
    RecalculateBonusProgress();
    battles->Resume();
}

void HexMapManager::ClearMap() {
    battles->Clear();
    // Adds the manager where it is missing, which is why StartSettlement can use it without a
    // check.
    GetNode().GetOrAdd<SettlementManager>()->Clear();
    if (bonusManager)
        bonusManager->Clear();
    mapRender->Clear();
    townBlueFor = 0;
}

void HexMapManager::BuildSavedCell(HexCellRender& view, const std::string& playerID) {
    const auto& defaults = view.Defaults();
    // The fixed data comes from the level and only the state from the save.
    view.cellLogic = {defaults.CreateDefaultData(), currentHexMapState->hexCells[view.cellId]};
    auto& cell = view.State();
    cell.cellId = view.cellId;
    // A march is not carried on after loading; the army rests in the cell that holds it.
    if (cell.armyState && cell.armyState->currentArmyState == ArmyStateType::Moving)
        cell.armyState->currentArmyState = ArmyStateType::Idle;
    if (!cell.bonusState)
        cell.bonusState = defaults.bonusState;
    // Taken from the level even if the save says otherwise.
    cell.buildingType = defaults.buildingType;
    if (cell.HasSettlement() && defaults.hasSettlement) {
        // A settlement that knows its cell from the start counts the time since it last grew.
        cell.settlementState->currentHex = &cell;
        StartSettlement(cell, playerID);
    }
    OpenLeaderboardFor(cell);
}

void HexMapManager::OpenLeaderboardFor(const HexCellState& cell) const {
    if (cell.cellId == leaderboardCell && cell.owner == HexOwner::Blue && btnLeaderboad)
        btnLeaderboad->SetState(LeaderboadBtnState::State::Unlocked);
}

void HexMapManager::BuildFreshCell(HexCellRender& view, const std::vector<HexBonusType>& usedBonuses,
                                   const std::string& playerID) {
    view.cellLogic = {view.Defaults().CreateDefaultData(), view.Defaults().CreateDefaultState()};
    currentHexMapState->hexCells.push_back(view.cellLogic.state);
    auto& cell = view.State();
    cell.cellId = view.cellId;
    // Relies on the order of the enum: an owned troop from TROOP3 on becomes a chest. An owned
    // TROOP2 keeps its type and is marked as taken in InitializeMap.
    const bool troopOwned = view.bonusType >= HexBonusType::TROOP3 && Holds(usedBonuses, view.bonusType);
    cell.bonusType = troopOwned ? HexBonusType::CHEST : view.bonusType;
    if (cell.HasSettlement()) {
        StartSettlement(cell, playerID);
        // Set only after the settlement has started, the other way round than for a saved cell, so
        // no earlier time is counted as growth.
        cell.settlementState->currentHex = &cell;
    }
}

void HexMapManager::StartSettlement(HexCellState& cell, const std::string& playerID) {
    auto logic = Make<SettlementLogic>(cell.settlementData, cell.settlementState);
    cell.settlementState->settlementLogic = logic;
    GetNode().Get<SettlementManager>()->RegisterSettlement(std::move(logic));
    if (cell.owner == HexOwner::Blue)
        cell.settlementData->ownerID = playerID;
}

void HexMapManager::Show() {
    GetNode().SetActive(true);
    // The camera belongs to the loader and not to the level, so it has to be switched separately,
    // here and in Hide.
    if (Camera)
        Camera->GetNode().SetActive(true);
}

void HexMapManager::Hide() {
    GetNode().SetActive(false);
    if (Camera)
        Camera->GetNode().SetActive(false);
}

std::shared_ptr<HexCellState> HexMapManager::FindCellStateById(int cellId) const {
    return mapRender->FindCellStateById(cellId);
}

void HexMapManager::UpdateSettlement(int armySize, const std::string& userID) {
    const auto home = currentHexMapState ? currentHexMapState->HomeOf(userID) : nullptr;
    if (!home || !home->armyState)
        return;
    // Sets the army to the given size by adding the difference: from 20 to 99 adds 79, and from 20
    // to 15 adds -5.
    home->armyState->AddSize(armySize - home->Soldiers());
    mapRender->CatchUp();
}

void HexMapManager::OnBonusCollected(HexCellRender& render) {
    // Holds a share of the state, which stays valid even if a listener replaces the map.
    const auto cell = render.cellLogic.state;
    cell->bonusTaken = true;
    onBonusTake.Raise(cell->bonusType);
    The<GameRegister>().Post(TutorialActions::TakeCard);
    Log::Info(fmt::format("Bonus from cell {} collected.", cell->cellId));
    if (bonusManager)
        bonusManager->RefreshBonuses();
}

void HexMapManager::TakeFreeBonuses() {
    if (!bonusManager)
        return;
    // Works on the copy that Bonuses returns, so taking one does not disturb the loop.
    for (const auto& bonus : bonusManager->Bonuses())
        if (!bonus->IsBonusLocked())
            bonus->Take();
}

// Sets each bonus counter to the number of blue cells with the building it asks for: three such
// cells give 3. Counting anew each time lets the number fall again when a cell is lost.
void HexMapManager::RecalculateBonusProgress() {
    const auto& cells = currentHexMapState->hexCells;
    for (const auto& cell : cells) {
        if (!cell->bonusState)
            continue;
        const int count = int(std::ranges::count_if(cells, [&](const auto& other) {
            return other->owner == HexOwner::Blue &&
                   other->buildingType == cell->bonusState->requiredBuilding;
        }));
        if (count != cell->bonusState->currentAmount)
            cell->bonusState->SetProgress(count);
    }
    // A new owner may lock or free a bonus whose counter stays the same.
    if (bonusManager)
        bonusManager->RefreshBonuses();
}

Ref<HexCellRender> HexMapManager::TakenTown() const {
    const auto* town = FindIf(
        Cells(), [](const auto& cell) { return cell->Is(HexOwner::Blue) && cell->Defaults().IsRedTown(); });
    return town ? *town : nullptr;
}

// Reports the fall of the red town once, after it has been blue for 2 seconds without a break. If
// red takes it back after 1.5 seconds, the count starts again at 0.
void HexMapManager::WatchRedTown() {
    if (townReported)
        return;
    const auto town = TakenTown();
    townBlueFor = town ? townBlueFor + The<Clock>().Delta() : 0;
    if (townBlueFor < secondsToSeeTheTownTaken)
        return;
    // Set before the event, so it is raised once even if a listener leads back here. The town is
    // not null at this point, because without one the count is 0 and the method has returned.
    townReported = true;
    player->SetEnabled(false);
    OnRedSettlement.Raise(town->State());
}

} // namespace Orvik::Hexmap
