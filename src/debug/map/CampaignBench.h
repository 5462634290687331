#pragma once

#include "engine/overlay/DebugPanel.h"
#include "lobby/hexmap/HexMapLoader.h"

namespace Orvik::Hexmap {

/// The campaign without the lobby. A tap on a battle's panel wins it and brings new soldiers home.
/// Without a window it plays itself, and prints a line for each level.
class CampaignBench : public DebugPanel {
public:
    Ref<HexMapLoader> loader;
    int recruitsPerWin = 3;
    int winsBeforeTheGeneral = 5;
    bool playsItselfUnseen = true;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnOverlay(Overlay& overlay) override;

private:
    /// What the lobby would keep in the player's record.
    struct Progress {
        int level = 1;
        int wins = 0;
        int battlesInLevel = 0;
        int carriedArmy = 0; ///< From the level before.
        std::vector<HexBonusType> troops;
        FIELDS(level, wins, battlesInLevel, carriedArmy, troops)
    };

    HexMapManager& Map() const { return *loader->mapManager; }
    bool SetUpLevel();
    void Listen();
    void Win(const HexMapManager::Battle& battle);
    void FinishLevel();
    void Save();
    void StartOver();
    Routine PlayItself();

    Progress progress;
    int bonusesAtStart = 0;
    bool won = false;
};

} // namespace Orvik::Hexmap
