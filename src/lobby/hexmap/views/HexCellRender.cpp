/*
 * Draws one map cell from the state held in its logic: the ground in its owner's colour, the
 * building on it, the effects of a change of owner and the shrinking of the building during an
 * attack. UpdateVisual hands the stored owner to ShowOwner, which starts the effects and then
 * switches the renderers and the building. The free functions at the end pick cells by owner,
 * neighbourhood and number of soldiers.
 */
#include "lobby/hexmap/views/HexCellRender.h"

#include "engine/scene/Templates.h"
#include "foundation/log/Log.h"

namespace Orvik::Hexmap {

namespace {

// The sign of `worthOfASoldier` sets the direction: with -1, a cell of 3 against a best of 5 gives
// (3 - 5) * -1 = 2, so the smaller one wins. Equal counts give 0 and keep the earlier cell.
Ref<HexCellRender> BestOf(const CellViews& cells, const CellTest& test, int worthOfASoldier) {
    Ref<HexCellRender> best;
    for (const auto& cell : cells)
        if (test(*cell) &&
            (!best || (cell->State().Soldiers() - best->State().Soldiers()) * worthOfASoldier > 0))
            best = cell;
    return best;
}

} // namespace

COMPONENT(HexCellRender, bonusType, hexRendererBlue, hexRendererRed, hexRendererNeutral, buildingRenderer,
          stoneTowerSprite, millSprite, woodTowerSprite, houseSprite, look, scaleInBattle, cursorTemplate,
          blueRecolorTemplate, redRecolorTemplate, bubbleTemplate, startTouchSound, correctTouchSound,
          wrongTouchSound)

void HexCellRender::OnDisable() {
    EndDrag();
    // Jumps to the last pose, so that a cell hidden in mid-flip is not left half turned.
    if (look && look->IsPlaying("flip"))
        look->Sample("flip", look->ClipLength("flip"));
}

bool HexCellRender::IsOpenToRaid(HexOwner owner, const HexCellRender& raider) const {
    return Is(owner) && !State().settlementState && State().HasIdleArmy() && Touches(raider);
}

void HexCellRender::Unbind() {
    EndDrag();
    if (armyRender)
        armyRender->GetNode().Destroy();
    cellId = -1;
    // UpdateVisual below dereferences the state, so a default HexCellLogic has to bring one along.
    cellLogic = {};
    // From Neutral, the next owner does not count as a change of hands, so no flip plays when the
    // cell is bound again.
    previousOwner = HexOwner::Neutral;
    UpdateVisual();
}

void HexCellRender::UpdateVisual() {
    ShowOwner(State().owner);
}

void HexCellRender::ShowOwner(HexOwner owner) {
    if (!hexRendererBlue || !hexRendererRed)
        return;
    // `previousOwner` moves on only in ShowRecolouring, so the difference is kept for as long as
    // the cell is not live.
    if (IsLive() && owner != previousOwner)
        ShowRecolouring(owner);
    hexRendererBlue->SetEnabled(owner == HexOwner::Blue);
    hexRendererRed->SetEnabled(owner == HexOwner::Red);
    if (hexRendererNeutral)
        hexRendererNeutral->SetEnabled(owner == HexOwner::Neutral);
    UpdateBuildingSprite(owner);
}

void HexCellRender::UpdateBuildingSprite(HexOwner owner) {
    if (!buildingRenderer)
        return;
    buildingRenderer->SetSide(Strings::ToLower(EnumName(owner)));
    // A cell that cannot be walked on matches none of the four types below, so all its building
    // sprites go off.
    const auto shown = cellLogic.data.isWalkable ? State().buildingType : BuildingType::None;
    for (const auto& [building, type] : {std::pair{stoneTowerSprite, BuildingType::StoneGuardTower},
                                         {millSprite, BuildingType::Mill},
                                         {woodTowerSprite, BuildingType::WoodGuardTower},
                                         {houseSprite, BuildingType::House}})
        if (building)
            building->SetActive(type == shown);
}

void HexCellRender::ShowRecolouring(HexOwner owner) {
    // Stores the new owner and tests the old one. Red to Blue flips and recolours, Neutral to Blue
    // only recolours, and Red to Neutral only flips.
    const bool changesHands = std::exchange(previousOwner, owner) != HexOwner::Neutral;
    if (changesHands && look)
        look->Restart("flip");
    const auto pattern = owner == HexOwner::Blue ? blueRecolorTemplate : redRecolorTemplate;
    if (!pattern || owner == HexOwner::Neutral)
        return;
    const auto effect = Instantiate(pattern, Position(), Math::noTurn, GetNode());
    const auto clip = "hexRecolor" + EnumName(owner);
    if (const auto player = effect->Get<ClipPlayer>(); player && player->Play(clip))
        effect->DestroyIn(player->ClipLength(clip));
}

void HexCellRender::MakeRoomForBattle() {
    constexpr float seconds = 0.35f;
    const bool fights = State().armyState && State().armyState->currentArmyState == ArmyStateType::Attacking;
    // Returns when nothing has changed, so repeated calls during one fight do not restart the
    // tween.
    if (std::exchange(hasMadeRoom, fights) == fights || !buildingRenderer)
        return;
    // Two tweens on the same node would fight over its scale.
    shrinking.Kill();
    shrinking = Tween::Scale(buildingRenderer->GetNode(), fights ? scaleInBattle : Math::one, seconds)
                    .Eased(Ease::BackOut);
}

void HexCellRender::PlayBattle(const HexCellRender& fromCell, const HexCellRender& toCell) const {
    Log::Info(
        fmt::format("Play battle effect between {} and {}", fromCell.GetNode().name, toCell.GetNode().name));
}

Ref<HexCellRender> WeakestOf(const CellViews& cells, const CellTest& test) {
    return BestOf(cells, test, -1);
}

Ref<HexCellRender> StrongestOf(const CellViews& cells, const CellTest& test) {
    return BestOf(cells, test, 1);
}

CellViews NeighboursOf(const CellViews& cells, const HexCellRender& cell, HexOwner owner) {
    // Filters a copy: the caller's list stays whole, and the order that settles ties in BestOf is
    // kept.
    auto neighbours = cells;
    std::erase_if(neighbours, [&](const auto& other) { return !other->Is(owner) || !other->Touches(cell); });
    return neighbours;
}

} // namespace Orvik::Hexmap
