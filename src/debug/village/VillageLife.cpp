/*
 * Brings a village to life on a fake server kept by the component. `Live` first awaits a profile
 * from it, then writes the wanted wins and army into that profile, and only then initializes and
 * shows the manager with both.
 */
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "player/GameData.h"
#include "player/local/FakeServerAPI.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/houses/HouseRenderer.h"
#include "settlement/buildings/workshops/RecruitCollider.h"
#include "settlement/state/SettlementManager.h"

/// A village to watch, without walls or tutorial: its workshops are staffed, and it has an army.
class VillageLife : public Component {
public:
    Ref<SettlementManager> manager;
    int gold = 600;
    int wins = 0;
    int army = 0;
    int workersEach = 2;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Live()); }

private:
    Routine Live() {
        The<GameData>().Server = server;
        const auto profile =
            *co_await server->LoadPlayerProfile2("VillageLife", "Test", "", gold, false).Answer();
        profile->Stats.HexMapWinBattle = wins;
        profile->TotalArmySize = profile->ArmySettlementHex = army;
        manager->Initialize({profile, server});
        manager->Show();

        // Each round asks every sign once, so the first workers are spread over all signs before
        // any is asked for a second.
        for (int i = 0; i < workersEach; ++i)
            for (const auto& sign : manager->GetNode().GetAllInChildren<RecruitCollider>())
                sign->RecruitIfPossible();
        // Treats the last house as clicked; the village must have at least one.
        manager->houses.back()->Render().OnHouseClicked();
    }

    Owned<FakeServerAPI> server = Make<FakeServerAPI>();
};

COMPONENT(VillageLife, manager, gold, wins, army, workersEach)
