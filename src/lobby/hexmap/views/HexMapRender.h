#pragma once

#include "lobby/hexmap/views/HexCellRender.h"

namespace Orvik::Hexmap {

/// Shows the state of a level: it binds every cell view to its cell and keeps an army visual on each army.
class HexMapRender : public Component {
public:
    Ref<Node> blueArmyTemplate, redArmyTemplate;
    /// By cell id.
    CellViews cellRenders;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void LateUpdate() override { CatchUp(); }
    void OnDisable() override { HexCellLogic::OnArmyAdded().RemoveAllOf(*this); }

    /// The active cell views below this node, in their order.
    CellViews FindCellViews() const { return GetNode().GetAllInChildren<HexCellRender>(); }
    /// Collects the cell views anew, and takes their cells and armies from them.
    void Clear();
    /// Binds the first views to these cells, and draws them.
    void InitializeMap(const std::vector<HexCellLogic>& hexStates);

    /// The look-ups answer null for an id that no view has.
    Ref<HexCellRender> FindCell(int cellId) const;
    std::shared_ptr<HexCellState> FindCellStateById(int cellId) const;

    /// Draws the cell again, shows its army's losses, and replaces an army visual of the wrong colour.
    void RefreshCell(int cellId);
    /// Brings every army visual in line with its army, whoever changed that.
    void CatchUp();
    /// Sends the figures of both cells against each other.
    void StartBattle(int fromCell, int toCell);
    /// Sends them home. `onComplete` runs for each army whose first figure is back.
    void FinishBattle(int fromCell, int toCell, const std::function<void()>& onComplete = {});

private:
    void SpawnArmyVisual(HexCellRender& cellRender);
    void HandleArmyAdded(const HexCellLogic& logic);

    std::map<int, Ref<HexCellRender>> cellIdToRender;
};

} // namespace Orvik::Hexmap
