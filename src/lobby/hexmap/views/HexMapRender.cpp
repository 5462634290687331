/*
 * Ties cell views to the cells of a level and keeps army visuals in step with the armies there.
 * Clear has to run before InitializeMap, which takes the collected views in order and fills
 * cellIdToRender, the table behind the look-ups. Later changes come in by three ways: the
 * OnArmyAdded event, RefreshCell for a single cell, and CatchUp from LateUpdate. Each of them may
 * end in SpawnArmyVisual.
 */
#include "lobby/hexmap/views/HexMapRender.h"

#include "engine/scene/Templates.h"
#include "foundation/log/Log.h"
#include "platform/Console.h"

namespace Orvik::Hexmap {

COMPONENT(HexMapRender, blueArmyTemplate, redArmyTemplate)

void HexMapRender::OnEnable() {
    HexCellLogic::OnArmyAdded().Add(*this, [this](const HexCellLogic& logic) { HandleArmyAdded(logic); });
    // While it was disabled its handler was off, so armies may have come or gone unseen.
    CatchUp();
}

void HexMapRender::Clear() {
    cellIdToRender.clear();
    cellRenders = FindCellViews();
    for (const auto& view : cellRenders)
        view->Unbind();
}

void HexMapRender::InitializeMap(const std::vector<HexCellLogic>& hexStates) {
    cellIdToRender.clear();
    for (size_t i = 0; i < hexStates.size(); ++i) {
        // The n-th cell takes the n-th view, whatever its id, so there must be at least as many
        // views as cells.
        const auto& view = cellRenders.at(i);
        const auto& cell = *hexStates[i].state;
        view->cellId = cell.cellId;
        cellIdToRender[cell.cellId] = view;
        if (cell.armyState)
            cell.armyState->onChangeArmy.Clear();
        view->UpdateVisual();
        if (cell.HasArmy())
            SpawnArmyVisual(*view);
    }
}

Ref<HexCellRender> HexMapRender::FindCell(int cellId) const {
    const auto found = cellIdToRender.find(cellId);
    return found == cellIdToRender.end() ? nullptr : found->second;
}

std::shared_ptr<HexCellState> HexMapRender::FindCellStateById(int cellId) const {
    const auto view = FindCell(cellId);
    return view ? view->cellLogic.state : nullptr;
}

void HexMapRender::SpawnArmyVisual(HexCellRender& cellRender) {
    if (const auto old = cellRender.armyRender)
        old->GetNode().Destroy();
    const auto& cell = cellRender.State();
    const auto pattern = cell.armyData->owner == ArmyOwner::Blue ? blueArmyTemplate : redArmyTemplate;
    if (!pattern)
        return Console::Warning("HexMapRender: no template for a {} army.", EnumName(cell.armyData->owner));
    const auto visual = Instantiate(pattern, cellRender.Position(), Math::noTurn, cellRender.GetNode());
    visual->SetActive(true);
    cellRender.armyRender = visual->Get<ArmyRender>();
    if (cellRender.armyRender)
        cellRender.armyRender->CreateArmy(cell.Soldiers());
}

void HexMapRender::HandleArmyAdded(const HexCellLogic& logic) {
    const auto view = FindCell(logic.state->cellId);
    // The event is static and tells of any logic's army, so a matching id is not enough: the view
    // must hold the very same state object.
    if (!view || view->cellLogic.state != logic.state)
        return Console::Warning("HexMapRender: OnArmyAdded for a logic we don't track. cellId = {}",
                                logic.state->cellId);
    if (logic.state->HasArmy())
        SpawnArmyVisual(*view);
}

void HexMapRender::RefreshCell(int cellId) {
    const auto view = FindCell(cellId);
    if (!view)
        return Console::Warning("HexMapRender: RefreshCell called for unknown cellId {}.", cellId);
    const auto& cell = view->State();
    Log::Info("Update visual " + EnumName(cell.owner));
    view->UpdateVisual();

    const auto army = view->armyRender;
    // KillSoldiers gets the number still standing, not the loss: when 8 soldiers are down to 3, it
    // is called with 3.
    if (army && cell.HasArmy() && army->owner == cell.owner)
        return army->KillSoldiers(cell.Soldiers());
    if (army) {
        // Let go before Disband; otherwise SpawnArmyVisual below would find this army as the old
        // one and destroy its node at once.
        view->armyRender = {};
        army->Disband(GetNode());
        Log::Info(fmt::format("HexMapRender: Removed army visual from cellId {}.", cellId));
    }
    if (cell.HasArmy())
        SpawnArmyVisual(*view);
}

void HexMapRender::CatchUp() {
    for (const auto& [id, view] : cellIdToRender) {
        view->MakeRoomForBattle();
        if (!view->State().HasArmy())
            continue;
        // Both templates are asked for because this runs from LateUpdate: SpawnArmyVisual would
        // warn of a missing one again and again.
        if (const auto army = view->armyRender)
            army->CatchUp(view->State().Soldiers());
        else if (blueArmyTemplate && redArmyTemplate)
            SpawnArmyVisual(*view);
    }
}

void HexMapRender::StartBattle(int fromCell, int toCell) {
    for (const auto& [own, other] : {std::pair{fromCell, toCell}, {toCell, fromCell}})
        if (const auto army = FindCell(own)->armyRender)
            army->AttackAll(FindCell(other)->GetNode());
}

void HexMapRender::FinishBattle(int fromCell, int toCell, const std::function<void()>& onComplete) {
    // Both ids are checked before either army gets its order, so an unknown one sends nobody home.
    // A cell without an army visual is passed over, and with none on both sides `onComplete` does
    // not run.
    for (const int id : {fromCell, toCell})
        if (!FindCell(id))
            return Console::Warning("HexMapRender: FinishBattle called for unknown cellId {}.", id);
    for (const int id : {fromCell, toCell})
        if (const auto army = FindCell(id)->armyRender)
            army->AttackAllFinish(onComplete);
}

} // namespace Orvik::Hexmap
