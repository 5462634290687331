#pragma once

#include "engine/overlay/DebugPanel.h"
#include "player/cards/GachaUser.h"
#include "progression/production/WorkshopUpgrade.h"

/// The bench of cards and heroes. It registers a new card inventory, fills it with test cards, and stores it
/// together with the mill's slots.
class MillGachaUITest : public DebugPanel {
public:
    Required<WorkshopUpgrade> mill, field;
    std::string fileName = "mill_test.json";

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnOverlay(Overlay& overlay) override;

    void CreateUI();
    void Refresh();
    void Populate();
    void SaveJson();
    /// A file that cannot be read changes neither cards nor slots.
    void LoadJson();
    void FillEnergy();

private:
    bool Take(std::string_view saved);

    Owned<GachaUser> user;
};
