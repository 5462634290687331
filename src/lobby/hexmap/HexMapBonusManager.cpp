/*
 * Places an object on each cell whose bonus can still be taken and keeps references to these
 * objects for redrawing and clearing. The objects follow the cells: InitializeBonuses reads the
 * cell states once, and Bonuses later leaves out the objects that are gone. The two lookups for
 * the camera and the tip read the cell states alone and work without any placed object.
 */
#include "lobby/hexmap/HexMapBonusManager.h"

#include "engine/scene/Templates.h"
#include "lobby/hexmap/HexMapManager.h"
#include "platform/Console.h"

namespace Orvik::Hexmap {

namespace {

constexpr float bonusLift = 0.5f;

Ref<HexCellRender> NextBonusCell(const CellViews& cells) {
    const auto* next = FindIf(cells, [](const auto& cell) { return cell->State().HasBonusToTake(); });
    return next ? *next : nullptr;
}

} // namespace

COMPONENT(HexMapBonusManager, bonusTemplates)

void HexMapBonusManager::InitializeBonuses(const CellViews& cellRenders, HexMapManager& manager) {
    for (const auto& cell : cellRenders) {
        if (!cell->State().HasBonusToTake())
            continue;
        const auto pattern = PatternOf(cell->State().bonusType);
        // One missing template costs only its own object. The camera and the tip still count the
        // cell, since they read nothing but its state.
        if (!pattern) {
            Console::Warning("There is no template for the bonus {}.", EnumName(cell->State().bonusType));
            continue;
        }
        const auto node =
            Instantiate(pattern, cell->Position() + Math::up * bonusLift, Math::noTurn, cell->GetNode());
        node->SetActive(true);
        const auto bonus = placed.emplace_back(node->GetOrAdd<HexBonusObject>());
        // The manager and the cell are set before Init, so that it can use both.
        bonus->hexManager = manager;
        bonus->ownCellRender = cell;
        bonus->Init();
    }
}

Ref<Node> HexMapBonusManager::PatternOf(HexBonusType type) const {
    // An entry in bonusTemplates wins over the look of a troop, so a level can give a troop bonus
    // its own object.
    if (const auto* entry = FindBy(bonusTemplates, &HexBonusTemplateEntry::type, type))
        return entry->pattern;
    const auto* kind = TroopOf(type);
    return kind ? The<Templates>().Get(kind->prize.look) : nullptr;
}

void HexMapBonusManager::RefreshBonuses() {
    for (const auto& bonus : Bonuses())
        bonus->RefreshVisual();
}

void HexMapBonusManager::Clear() {
    for (const auto& bonus : Bonuses())
        bonus->GetNode().Destroy();
    placed.clear();
}

// Returns a copy, so a caller may take bonuses, and thereby remove objects, while it walks over
// the result. References to objects that are gone test as false and are dropped from the copy;
// `placed` keeps them until Clear.
std::vector<Ref<HexBonusObject>> HexMapBonusManager::Bonuses() const {
    auto left = placed;
    std::erase_if(left, [](const auto& bonus) { return !bonus; });
    return left;
}

Ref<Node> HexMapBonusManager::GetNextTypeBonusForCamera(const CellViews& cellRenders) {
    const auto cell = NextBonusCell(cellRenders);
    return cell ? &cell->GetNode() : nullptr;
}

HexBonusType HexMapBonusManager::GetNextTypeBonusForShowTip(const CellViews& cellRenders) {
    const auto cell = NextBonusCell(cellRenders);
    return cell ? cell->State().bonusType : HexBonusType::None;
}

} // namespace Orvik::Hexmap
