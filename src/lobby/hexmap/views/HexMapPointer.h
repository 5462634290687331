#pragma once

#include "lobby/hexmap/HexMapManager.h"
#include "screens/registry/TutorialActions.h"

namespace Orvik::Hexmap {

/// A hand of the tutorial. It glides from one cell to another, again and again, until the player has made the
/// move; then it tells the tips and switches itself off. It chooses its cells each time it is switched on.
class HexMapPointer : public Component {
public:
    Ref<HexMapManager> mapManager; ///< Without it, the one above this node.
    float moveDuration = 2;
    bool stopMovement = false; ///< It then stands still and tells nothing.
    Ref<Node> hand;            ///< Hidden while there is nothing to show.

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(Point()); }

protected:
    struct Lesson {
        Ref<HexCellRender> from, to;
        Ref<HexCellRender> watched; ///< A change of this cell's army is the player's move.
        float firstWait = 0;
        bool watchesState = false; ///< Whether the army's leaving its rest counts too, or only its size.
        bool leadsOn = false;      ///< Whether another move is to follow, which is chosen then.
        TutorialActions action = TutorialActions::None;
        std::string doneLine;
    };

    /// Logs why, where it finds no cells.
    virtual std::optional<Lesson> Choose(const CellViews& cells) const = 0;

private:
    Routine Point();
    void ShowHand(bool shown) const;
};

/// From the player's settlement to his weakest army at the front.
class HexMapTipMover : public HexMapPointer {
    std::optional<Lesson> Choose(const CellViews& cells) const override;
};

/// From the player's strongest army beside the weakest red army at the front, on to that army.
class HexMapTipMoverMaxBlue : public HexMapPointer {
    std::optional<Lesson> Choose(const CellViews& cells) const override;
};

/// From one certain cell onto another. Where nobody there can be spared, because they fought elsewhere, the
/// player's strongest army is led there first.
class HexMapTipAttack : public HexMapPointer {
public:
    int from = 0, to = 0; ///< Cell ids.

    void Fields(FieldVisitor& v) override;

private:
    std::optional<Lesson> Choose(const CellViews& cells) const override;
};

} // namespace Orvik::Hexmap
