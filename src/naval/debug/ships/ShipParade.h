#pragma once

#include "engine/overlay/DebugPanel.h"
#include "engine/paint/Label.h"
#include "naval/debug/ships/ShipWitness.h"

namespace Tessaron {

/// Sends every kind of ship against a red shun, in two lives, and prints what each did. Seen in a window it
/// starts again; without one it ends the program. Its buttons launch any kind for either side.
class ShipParade final : public DebugPanel {
public:
    Required<Label> caption;
    /// Without any, all kinds.
    std::vector<std::string> kinds;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnOverlay(Overlay& overlay) override;

private:
    Routine Hold();
    Routine Present(std::string kind);
    /// Leaves the `witness` of that life, and the sea empty.
    Routine Live(std::string kind);

    Owned<OpenSea> sea;
    Owned<ShipWitness> witness;
    Ref<BaseShip> star;
    int kindsThatPassed = 0;
    bool showsButtons = true, launchesRed = false;
};

} // namespace Tessaron
