#pragma once

#include "lobby/hexmap/HexMapManager.h"
#include "screens/registry/TutorialActions.h"

namespace Orvik::Hexmap {

/// A hand of the tutorial. It glides from one cell to another, again and again, until the player has made
/// that very move; then it tells the tips and switches itself off. Before each glide it looks at the map
/// afresh, and the camera brings a new way out from under the buttons.
class HexMapPointer : public Component {
public:
    Ref<HexMapManager> mapManager; ///< Without it, the one above this node.
    float moveDuration = 2;
    bool stopMovement = false; ///< It then stands still and tells nothing.
    Ref<Node> hand;            ///< Hidden while there is nothing to show.

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(Point()); }

    /// Whether there is a move that it would show now. Also while it is switched off.
    bool FindsWay() const;

protected:
    struct Move {
        Ref<HexCellRender> from, to;
        bool leadsOn = false; ///< Whether another move is to follow.
    };

    /// For the tips that wait for its last move.
    virtual TutorialActions Action() const { return TutorialActions::None; }
    virtual std::optional<Move> Choose(const HexMapManager& map) const = 0;

    /// From the strongest army beside the weakest such enemy, on to that one.
    static std::optional<Move> Strike(const HexMapManager& map, const CellTest& test);
    /// Where the army of that cell gets on: at the weakest enemy beside it, else at the front, where an enemy
    /// is the weakest.
    static std::optional<Move> WayOn(const HexMapManager& map, const Ref<HexCellRender>& from);

private:
    Routine Point();
    Ref<HexMapManager> Map() const;
    void ShowHand(bool shown) const;
};

/// From the player's settlement to his weakest army at the front. With nobody at home his strongest army goes
/// on from where it stands.
class HexMapTipMover : public HexMapPointer {
    TutorialActions Action() const override { return TutorialActions::MoveArmyFromSettlement1; }
    std::optional<Move> Choose(const HexMapManager& map) const override;
};

/// From the player's strongest army beside the weakest red army at the front, on to that army.
class HexMapTipMoverMaxBlue : public HexMapPointer {
    TutorialActions Action() const override { return TutorialActions::MoveArmy4; }
    std::optional<Move> Choose(const HexMapManager& map) const override;
};

/// From one certain cell onto another. Where nobody there can be spared, because they fought elsewhere, the
/// player's strongest army is led there first.
class HexMapTipAttack : public HexMapPointer {
public:
    int from = 0, to = 0; ///< Cell ids.

    void Fields(FieldVisitor& v) override;

private:
    std::optional<Move> Choose(const HexMapManager& map) const override;
};

/// From the strongest army beside an enemy onto the weakest red cell there, be it empty or the town. Where
/// none stands there, from the strongest army to the front.
class HexMapWayPointer : public HexMapPointer {
    std::optional<Move> Choose(const HexMapManager& map) const override;
};

} // namespace Orvik::Hexmap
