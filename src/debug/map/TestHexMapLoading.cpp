/*
 * Draws a debug panel whose buttons work on a hex map loader and on the map manager taken from it.
 * A level template is loaded and initialised first; after that, the manager's current state can be
 * saved under the level and version fields and read back by the same keys. The panel's own
 * reference to the manager is renewed from the loader after a template is loaded, because saving
 * and loading go through it.
 */
#include "engine/overlay/DebugPanel.h"
#include "foundation/log/Log.h"
#include "lobby/hexmap/HexMapLoader.h"
#include "platform/Console.h"

namespace Orvik::Hexmap {

/// Four buttons that try the loader: saving, loading, putting up a level and changing it.
class TestHexMapLoading : public DebugPanel {
public:
    Ref<HexMapLoader> loader;
    Ref<HexMapManager> mapManager;
    std::string testLevel = "Level1";
    std::string testVersion = "1.0"; ///< Stands where the loader expects the user's id.

    void Fields(FieldVisitor& v) override;

    void Start() override {
        if (!mapManager)
            SetupLevelHexmap(1);
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Save"))
            SaveTestMap();
        if (overlay.Button("Load"))
            LoadTestMap();
        // Only puts up the template: unlike `SetupLevelHexmap`, it does not initialise the map,
        // and it keeps the old manager if the load fails.
        if (overlay.Button("Instance Level") && loader->LoadHexMapTemplate(1, ""))
            mapManager = loader->mapManager;
        if (overlay.Button("Change Level"))
            loader->ChangeLevel(
                2, [this] { return SetupLevelHexmap(2); }, [this](bool) { RaiseFieldArmy(); });
    }

private:
    static constexpr auto playerID = "1111";
    static constexpr int homeArmy = 33, fieldArmy = 100;

    std::string Which() const { return fmt::format("level={}, version={}", testLevel, testVersion); }

    void SaveTestMap() const {
        if (!mapManager || !loader)
            return;
        if (!mapManager->currentHexMapState)
            return Console::Warning("No currentHexMapState found to save.");
        loader->SaveMap(mapManager->currentHexMapState, testLevel, testVersion, "1");
        Log::Info("Test: Saved current map state for " + Which());
    }

    void LoadTestMap() const {
        if (!mapManager || !loader)
            return;
        const auto state = loader->LoadMap(testLevel, testVersion, "1");
        // A failed load must stop here. `SetupLevelHexmap` passes null to `InitializeMap` on
        // purpose, to begin without a saved state, so null handed on from here would not mean
        // "leave the map alone".
        if (!state || state->hexCells.empty())
            return Console::Warning("Test: Loaded map is empty or null for {}", Which());
        mapManager->InitializeMap(state, playerID, homeArmy);
        Log::Info("Test: Loaded map for " + Which() + " and re-initialized map.");
    }

    bool SetupLevelHexmap(int number) {
        loader->LoadHexMapTemplate(number, "");
        if ((mapManager = loader->mapManager))
            mapManager->InitializeMap(nullptr, playerID, homeArmy);
        return true;
    }

    void RaiseFieldArmy() const {
        if (!loader->mapManager)
            return;
        // The first blue cell with an army but no settlement is the camp. Where there is none, no
        // army is raised.
        const auto* camp = FindIf(loader->mapManager->Cells(), [](const auto& cell) {
            const auto& state = cell->State();
            return cell->Is(HexOwner::Blue) && state.armyState && !state.settlementData &&
                   !state.settlementState;
        });
        if (camp)
            (*camp)->cellLogic.CreateArmy(ArmyOwner::Blue, fieldArmy);
    }
};

COMPONENT(TestHexMapLoading, loader, mapManager, testLevel, testVersion)

} // namespace Orvik::Hexmap
