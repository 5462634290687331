/*
 * A debug panel whose button starts a magnet with a single piece and whose text area logs each
 * arrival.
 */
#include "engine/overlay/DebugPanel.h"

#include "screens/draw/Magnet.h"

namespace Tessaron {

/// Each press makes a magnet with one piece, and notes when that has arrived.
class MagnetTest : public DebugPanel {
public:
    HoowerData magnetData;

    void Fields(FieldVisitor& v) override;

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Create Magnet"))
            CreateMagnet();
        overlay.TextArea(log);
    }

private:
    struct TestMagneticObject : Tracked, IMagneticObject {};

    void CreateMagnet() {
        const auto& magnet = magnets.emplace_back(Make<Magnet>(magnetData));
        magnet->Activate();
        // The listener is added after the piece, so an arrival reported from within Add() itself
        // would not be logged.
        magnet->Add(*pieces.emplace_back(Make<TestMagneticObject>()));
        magnet->onMagneted.Add(*this, [this](IMagneticObject&) { log += "Complete\n"; });
    }

    // Neither list is ever emptied, so magnets and pieces stay until the panel goes.
    OwnedList<Magnet> magnets;
    OwnedList<TestMagneticObject> pieces;
    std::string log;
};

COMPONENT(MagnetTest, magnetData)

} // namespace Tessaron
