#pragma once

#include "foundation/ui/Screen.h"

/// Spreads from one point until it covers the whole screen.
class CurtainBattleRender : public Screen {
public:
    CurtainBattleRender(const Ref<Node>& pattern, Vec3 position);

    void SetPosition(Vec3 world) { root->SetPosition(world); }
    void Open();
    /// With `destroy` the curtain ends when it has lifted.
    void Close(bool destroy);
};
