/*
 * Builds an island's houses, a whole base or the base page from the standard island tables, and
 * lets buttons or a boost act on them. Each bench makes its object in `Start` and owns it. The
 * tables are only the starting values of `data`, which is also a field of the component.
 */
#include "app/store/Tuning.h"
#include "battle/strikes/ReceiveDisaster.h"
#include "engine/overlay/DebugPanel.h"
#include "naval/debug/ships/Targets.h"
#include "naval/meta/base/BazaUpgrade.h"
#include "player/profile/CommanderInfo.h"

namespace Tessaron {

/// The houses of an island, under strikes from its shore.
class TestColonyHealth : public DebugPanel {
public:
    bool bazaUpgradeMode = false;
    Required<Node> buildings, landing;
    ColonyHealthData data = IslandTables::Standard().colonyHealthData;
    std::vector<BuildingPlace> buildingPlaces;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        // The houses belong to the first side whatever `data` says, so that the strike below, made
        // by the second side, comes from an enemy.
        data.side = Side::First;
        // The flag goes in twice, once inverted, so exactly one of the two arguments is true.
        obj = Make<ColonyHealth>(buildings, data, buildingPlaces, !bazaUpgradeMode, bazaUpgradeMode);
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Capture") && obj)
            obj->Damage({.landing = landing->Position(), .side = Side::Second, .amountDamage = 50});
        if (overlay.Button("Regeneration Start") && obj)
            obj->StartRepair();
        if (overlay.Button("Regeneration Stop") && obj)
            obj->StopRepair();
    }

private:
    Owned<ColonyHealth> obj;
};
COMPONENT(TestColonyHealth, bazaUpgradeMode, buildings, landing, data, buildingPlaces)

/// A whole island, with a dummy for its cannons.
class TestBaza : public DebugPanel {
public:
    Required<Node> root;
    Required<TestTargetCannon> target;
    BazaData data = IslandTables::Standard();
    BazaSpawnData buildingsId;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        baza = Make<Baza>(root, data, buildingsId);
        // The people are activated here for the base's own side; the base itself waits for its
        // button.
        baza->SourcesPeople->Activate(baza->GetSide());
        target->side = Side::Second;
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Activate") && baza)
            baza->Activate();
        if (overlay.Button("Deactivate") && baza)
            baza->Deactivate();
    }

private:
    Owned<Baza> baza;
};
COMPONENT(TestBaza, root, target, data, buildingsId)

/// The base page for a player who may build everything, and whose boosts are free.
class TestBazaUpgrade : public Component {
public:
    Required<Node> root;
    BazaData data = IslandTables::Standard();
    BazaSpawnData buildingsId;
    Tuning<BazaUpgradeData> dataUpgrade{"tuning/bazaUpgradeData.json"};

    void Fields(FieldVisitor& v) override;

    void Start() override {
        const auto player = std::make_shared<CommanderInfo>();
        player->Experience = 1'000'000;
        // The page's settings name the model that the base is built on, so the page node must
        // carry them. The next line moves the base into the page, which leaves `base` empty.
        auto base = Make<Baza>(root->Get<BazaUpgradeRenderSettings>()->modelBaza, data, buildingsId);
        bazaUp = Make<BazaUpgrade>(root, std::move(base), *dataUpgrade, player, true);
        bazaUp->Activate();
        bazaUp->Mute(true);
        // Answers a boost at once and asks for no payment: the page is reset, and then the upgrade
        // of the same place and id is run.
        bazaUp->onBoost.Add(*this, [this](const UpgradeState& state) {
            bazaUp->Reset();
            bazaUp->RunUpgrade({state.place, state.id});
        });
    }

private:
    Owned<BazaUpgrade> bazaUp;
};
COMPONENT(TestBazaUpgrade, root, data, buildingsId, dataUpgrade)

} // namespace Tessaron
