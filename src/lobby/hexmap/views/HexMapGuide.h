#pragma once

#include "lobby/hexmap/views/HexMapPointer.h"

namespace Orvik::Hexmap {

/// Helps a player who presses the fight button in vain: while that would find nobody to attack, a hand shows
/// the drag that leads on.
class HexMapGuide : public Component {
public:
    Ref<Node> pointer;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(Watch()); }

private:
    Routine Watch();
    bool IsNeeded(const HexMapManager& map) const;
};

/// From the strongest army beside an enemy onto the weakest red cell there, be it empty or the town. Where
/// none stands there, from the strongest army to the front.
class HexMapWayPointer : public HexMapPointer {
    std::optional<Lesson> Choose(const CellViews& cells) const override;
};

} // namespace Orvik::Hexmap
