#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/input/PointerTargets.h"
#include "engine/render/drawables/Livery.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/scene/OwnNode.h"
#include "lobby/hexmap/HexCellDefaultInitializer.h"
#include "lobby/hexmap/views/ArmyRender.h"
#include "lobby/hexmap/views/HexCursor.h"

namespace Orvik::Hexmap {

class HexCellRender;
class HexMapManager;

/// What the cells and the camera of all maps share: `The<MapInput>()`.
struct MapInput {
    bool activate = true;      ///< Whether cells take presses.
    bool isDragEnabled = true; ///< Whether swipes scroll the map.
    /// Where the one drag began.
    Ref<HexCellRender> dragStartCell;
    Ref<HexCursor> activeCursor;
    Ref<HexCursor> hint; ///< The arrow that answers a tap on an enemy's cell.
};

/// A cell as it is seen, and the player's one way to give orders: he drags an army from his cell to another.
class HexCellRender : public Component, public PressTarget {
public:
    HexBonusType bonusType = HexBonusType::None; ///< What a new level lays on this cell.
    Ref<MeshRenderer> hexRendererBlue, hexRendererRed, hexRendererNeutral;
    Ref<Livery> buildingRenderer; ///< Colours all that stands on the cell.
    Ref<Node> stoneTowerSprite, millSprite, woodTowerSprite, houseSprite;
    Ref<ClipPlayer> look; ///< Plays "flip" when the cell changes hands.
    /// What stands on the cell shrinks to this while its army fights, or the roofs would hide the figures.
    Vec3 scaleInBattle{1};
    Ref<Node> cursorTemplate, blueRecolorTemplate, redRecolorTemplate;
    Ref<Node> bubbleTemplate; ///< Holds a `Wording`, for what the cell has to `Say`.
    SoundName startTouchSound{"startTouch"}, correctTouchSound{"correctTouch"}, wrongTouchSound{"wrongTouch"};

    /// Until the map is initialised there is no id, and a neutral cell.
    int cellId = -1;
    HexCellLogic cellLogic;
    Ref<ArmyRender> armyRender;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { UpdateVisual(); }
    void OnDisable() override;

    HexCellState& State() const { return *cellLogic.state; }
    const HexCellDefaultInitializer& Defaults() const { return *GetNode().Get<HexCellDefaultInitializer>(); }
    Vec3 Position() const { return GetNode().Position(); }
    bool Is(HexOwner owner) const { return State().owner == owner; }
    bool Touches(const HexCellRender& other) const { return AreNeighbours(Position(), other.Position()); }
    /// Also one of no soldiers. A press on it never scrolls the map.
    bool HoldsOwnArmy() const { return Is(HexOwner::Blue) && State().armyState; }
    /// Whether the player can send this cell's army somewhere. One soldier stays behind.
    bool CanMarch() const { return CanGiveOrders() && State().Soldiers() > 1; }
    /// Whether an attack that no player ordered may go from `raider` to this cell of that owner: it has an
    /// idle army and no settlement.
    bool IsOpenToRaid(HexOwner owner, const HexCellRender& raider) const;

    /// Forgets its cell, its army and a drag that began here.
    void Unbind();
    /// A change of the owner while the map is hidden plays its effect when the map is shown again.
    void UpdateVisual();
    /// Draws the cell in the colours of `owner`, whoever holds it.
    void ShowOwner(HexOwner owner);
    void MakeRoomForBattle();
    void PlayBattle(const HexCellRender& fromCell, const HexCellRender& toCell) const;
    /// The text of that key stands over the cell for a while.
    void Say(const std::string& key, double seconds);

    // HexCellInput.cpp
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerHeld(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    /// A tap on an enemy's cell shows the arrow from the nearest army that could go there.
    void OnClick(const PointerEvent&) override;

private:
    void UpdateBuildingSprite(HexOwner owner);
    void ShowRecolouring(HexOwner owner);

    /// His own army fights or marches.
    bool IsBusy() const;
    bool CanGiveOrders() const;
    Ref<HexCursor> PutUpArrow() const;
    Ref<HexCellRender> NearestArmy() const;
    Routine HintAt(Vec3 place);
    bool EndDrag();
    void TellTutorial(const HexCellRender& target) const;
    /// `why` is the key of a text.
    void Refuse(const std::string& why);
    bool MayDropOn(const HexCellRender& target, const HexMapManager& map) const;

    HexOwner previousOwner = HexOwner::Neutral;
    bool hasMadeRoom = false;
    OwnNode bubble;
    Tween shrinking;
};

/// An attack that no player ordered.
struct Raid {
    Ref<HexCellRender> from, to;
};

using CellViews = std::vector<Ref<HexCellRender>>;
using CellTest = std::function<bool(const HexCellRender&)>;

/// Of the cells that pass the test the one with the fewest or the most soldiers, among equals the first; or
/// null.
Ref<HexCellRender> WeakestOf(const CellViews& cells, const CellTest& test);
Ref<HexCellRender> StrongestOf(const CellViews& cells, const CellTest& test);
/// The cells of that owner that touch `cell`.
CellViews NeighboursOf(const CellViews& cells, const HexCellRender& cell, HexOwner owner);

} // namespace Orvik::Hexmap
