#pragma once

#include "engine/overlay/DebugPanel.h"
#include "lobby/hexmap/Campaign.h"

class FakeServerAPI;

namespace Orvik::Hexmap {

/// The campaign without the lobby. A tap on a battle's panel wins it and brings new soldiers home.
/// Without a window it plays itself, and prints a line for each level.
class CampaignBench : public DebugPanel {
public:
    Ref<HexMapLoader> loader;
    int firstLevel = 1;
    int recruitsPerWin = 3;
    bool playsItselfUnseen = true;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnOverlay(Overlay& overlay) override;

private:
    CommanderInfo& Me() const;
    void BeginLevel(HexMapManager& map);
    void Win(const Campaign::Battle& battle);
    void TakeBonus(HexBonusType bonus);
    void FinishLevel();
    void StartOver();
    Routine PlayItself();

    Owned<FakeServerAPI> server;
    Owned<User> player;
    Owned<Campaign> campaign;
    int bonusesAtStart = 0, battlesBefore = 0;
    bool won = false;
};

} // namespace Orvik::Hexmap
