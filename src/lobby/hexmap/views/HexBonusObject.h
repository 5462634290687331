#pragma once

#include "engine/scene/OwnNode.h"
#include "engine/time/Timer.h"
#include "lobby/hexmap/views/HexCellRender.h"
#include "screens/widgets/TextProExtended.h"

namespace Orvik::Hexmap {

/// A troop or a chest that stands on a cell. A tap takes it, unless a red cell is its neighbour.
class HexBonusObject : public Component, public PressTarget {
public:
    Ref<Node> stoneTower, mill, woodTower, house; ///< The pictures of the building that the counter counts.
    Ref<Node> tipForUserWhenBonusIsLock, tipForUserWhenBonusUnlocked;
    Ref<ClipPlayer> hop;          ///< Enabled while the bonus is free.
    Ref<TextProExtended> counter; ///< Its parent shows only while the bonus is locked.
    Ref<Node> lockedMessageChild;
    /// How far that moves towards the middle where the bonus lies at the edge of the screen.
    float lean = 0;
    Ref<Node> highlightTemplate; ///< Marks the red cells in the way.
    SoundName clickBonus_Locked{"clickBonus_Locked"}, clickBonus_Taken{"clickBonus_Taken"};

    Ref<HexMapManager> hexManager;
    Ref<HexCellRender> ownCellRender;

    void Fields(FieldVisitor& v) override;
    void OnPointerDown(const PointerEvent&) override;

    void Init();
    void Take();
    void RefreshVisual();
    /// The red cells that lock it.
    CellViews Obstacles() const;
    bool IsBonusLocked() const { return !Obstacles().empty(); }

private:
    void Refuse();
    void EndRefusal();
    /// Above all marked cells, or below them where the top of the screen is near.
    void PlaceMessage(const CellViews& marked) const;

    Timer cooldown;
    std::vector<OwnNode> marks;
    bool wasRefused = false;
};

} // namespace Orvik::Hexmap
