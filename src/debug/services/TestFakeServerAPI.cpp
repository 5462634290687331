#include "debug/PlayersOwnSaves.h"
#include "debug/services/ServerBench.h"
#include "platform/storage/Settings.h"
#include "player/local/FakeServerAPI.h"

/// The server's buttons on the local server.
class TestFakeServerAPI : public ServerBench {
public:
    /// Begins without any stored setting.
    bool clearCache = false;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        if (RefusePlayersOwnSaves())
            return;
        if (clearCache)
            The<Settings>().DeleteAll();
        Drive(Make<FakeServerAPI>(url));
    }

    void OnOverlay(Overlay& overlay) override {
        if (server && overlay.Button("Test Modify baza", tall))
            ModifyBase();
        ServerBench::OnOverlay(overlay);
    }

private:
    struct Modified {
        FakeServerAPI::Structures structures;
        FIELDS(structures)
    };

    void ModifyBase() const {
        Modified modified{{{.id = "wall1", .place = 0}}};
        server.As<FakeServerAPI>()->ModifyStructureList(modified.structures);
        LogJson(modified);
    }

    Request<IServerAPI::Profile> FirstPlayer() const {
        constexpr int startMoney = 1000;
        return server->LoadPlayerProfile2(testPlayer1, "TestName", "", startMoney, false);
    }

    void LoadFirstPlayer() override { FirstPlayer().OnOk(*this, LogJson<IServerAPI::Profile>).Run(); }

    // The local server takes the first id that it hears for the player's, and all others for rivals.
    void LoadSecondPlayer() override {
        FirstPlayer().Run();
        server->LoadPlayerProfile2(testPlayer2).OnOk(*this, LogJson<IServerAPI::Profile>).Run();
    }
};

COMPONENT_AFTER(TestFakeServerAPI, ServerBench, clearCache)
