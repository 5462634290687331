#pragma once

#include "lobby/hexmap/HexMapManager.h"

namespace Orvik::Hexmap {

/// Shows a player how it goes on, without a word, where no tip tells him and the fight button does not: the
/// drag that leads on, or where he gets new soldiers. Who still has locked tabs is shown to the button, too.
class HexMapGuide : public Component {
public:
    Ref<Node> way, atVillage, atFight; ///< Its hands.

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(Watch()); }

private:
    Routine Watch();
    /// The hand that fits this moment, or null.
    Ref<Node> Choose(const HexMapManager& map) const;
};

} // namespace Orvik::Hexmap
