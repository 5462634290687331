/*
 * Puts the map page together by hand and ties its events to log lines, saves and screens. Start()
 * depends on its order: the screens come first because the level is loaded through lobbyRender,
 * and Listen() runs before InitializeMap(), so that events raised while the map is set up find
 * their listeners. After that the map's events drive everything, apart from the key that Update()
 * waits for.
 */
#include "app/store/Store.h"
#include "app/user/User.h"
#include "debug/TestConfig.h"
#include "engine/input/Input.h"
#include "foundation/log/Log.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "lobby/tutorial/LobbyTutorialManager.h"
#include "platform/Console.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/top/TopMenuUI.h"

namespace Orvik::Hexmap {

/// The map page with the top bar and the tabs, but without the lobby or a server. It puts up a level anew
/// each time, saves it under names of its own and wins every battle whose time is over, so it has no
/// `Campaign`. The key F starts the tutorial.
class TestHexMapWithLobbyAndTutorial : public Component {
public:
    int numberHexMap = 1;
    /// Stands in the player's place in the name of the save that a new battle makes.
    std::string version = "_v2";
    Required<Node> mainScrollerTemplate, lobbyTemplate, templateDownMenu, topMenuTemplate;
    Required<OrvikStore> store;
    // When off, Start() ends after Listen(): the map is loaded and shown, but not initialized, and
    // the listener that grants the victories is missing.
    bool autoInitializeOnStart = true;
    int numberTutorialStage = 0;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        InstallLobbyTestConfig();
        commander->ID = "111";
        PutUpScreens();
        if (!lobbyRender->HexMapLoader().LoadHexMapTemplate(numberHexMap, ""))
            return;
        lobbyRender->Show();
        Listen(*lobbyRender->Map());
        if (!autoInitializeOnStart)
            return;
        auto& map = *lobbyRender->Map();
        map.InitializeMap(nullptr, commander->ID, 33, {HexBonusType::TROOP2});
        // Holds the map by reference, so this map has to outlive the listener.
        map.OnHexBattleCompleted.Add(
            *this, [&map](const auto& battle) { map.ApplyBattleResult(battle, BattleOutcome::Victory); });
    }

    void Update() override {
        if (!The<Input>().KeyReleased(KeyCode::F))
            return;
        // A new user for each press, so the pupil has just these three troops added and they do
        // not pile up from one press to the next.
        user = Make<User>();
        const auto pupil = user->Info.Get();
        for (const char* troop : {"troop2", "troop3", "troop4"})
            pupil->Fleet.units.Units.push_back({.id = troop});
        // The stage is taken before it is raised: starting from 0, the first press runs with 0 and
        // the second with 1.
        pupil->Stats.HexMapBattle = numberTutorialStage++;
        lobbyRender->HexMapLoader().GetNode().Get<LobbyTutorialManager>()->RunTutorial(pupil,
                                                                                       lobbyRender->Map());
    }

private:
    void PutUpScreens() {
        mainScroller = Make<ScrollerScreens>(mainScrollerTemplate, 1080);
        lobbyRender = Make<OrvikLobbyRender>(lobbyTemplate);
        mainScroller->SetPositionScreen(0, lobbyRender->Root());
        lobbyRender->StartFight().onClick.Add(*this, MapBattles::PostBattleEntered);
        topMenu = Make<TopMenuUI>(topMenuTemplate);
        topMenu->LiftOverWindows();

        downMenu = Make<DownMenuUI>(templateDownMenu);
        // The new value of the toggle is ignored, so a tab that is turned off posts the same
        // action as one that is turned on.
        const auto posts = [this](const Ref<Toggle>& tab, TutorialActions action) {
            tab->interactable = true;
            tab->onValueChanged.Add(*this, [action](bool) { The<GameRegister>().Post(action); });
        };
        downMenu->OpenUnitUpgrader()->onValueChanged.Add(*this, [](bool) { Console::Info("UpgradeTroop"); });
        posts(downMenu->OpenBaza(), TutorialActions::EnterBaza);
        posts(downMenu->OpenUnitUpgrader(), TutorialActions::UpgradeTroop);
        posts(downMenu->OpenMap(), TutorialActions::EnterLeaderboad);
    }

    void Listen(HexMapManager& map) {
        map.onToBattle.Add(*this, [](const auto&) { Console::Info("Go to battle"); });
        map.onBattleCreated.Add(*this, [this](const auto&) {
            lobbyRender->UnlockStartBattle();
            SaveAs(version);
        });
        map.OnHexBattleCompleted.Add(*this, [this](const auto&) {
            // The fight button posts this too. Here it covers a battle whose time ran out without
            // a click.
            MapBattles::PostBattleEntered();
            SaveAs("test1");
        });
        // A chest shows the claim of 1000 gold, and a troop other than TROOP1 its card: TROOP2
        // opens the card screen with the id that TroopOf() gives. TROOP1 and bonuses without a
        // troop show nothing, but the map is saved in every case.
        map.onBonusTake.Add(*this, [this](HexBonusType type) {
            if (type == HexBonusType::CHEST)
                lobbyRender->ShowScreenGoldClaim(*store, commander, *topMenu, 1000);
            else if (const auto* kind = TroopOf(type); kind && type != HexBonusType::TROOP1)
                lobbyRender->ShowScreenNewCard(*store, commander->ID, {}, kind->id);
            SaveAs("test1");
        });
        map.btnLeaderboad->onClick.Add(*this, [](auto) { Console::Info("Leaderboard "); });
    }

    // Only playerID tells the saves of a level apart: a new battle goes under `version`, a
    // completed one or a taken bonus under "test1".
    void SaveAs(const std::string& playerID) const {
        lobbyRender->HexMapLoader().SaveMap(lobbyRender->Map()->currentHexMapState,
                                            std::to_string(numberHexMap), playerID, "1");
    }

    // The tutorial's pupil, null until the first press of F. The page itself works with
    // `commander`, so what the pupil is given does not reach him.
    Owned<User> user;
    const std::shared_ptr<CommanderInfo> commander = std::make_shared<CommanderInfo>();
    Owned<ScrollerScreens> mainScroller;
    Owned<OrvikLobbyRender> lobbyRender;
    Owned<TopMenuUI> topMenu;
    Owned<DownMenuUI> downMenu;
};

COMPONENT(TestHexMapWithLobbyAndTutorial, numberHexMap, version, mainScrollerTemplate, lobbyTemplate,
          templateDownMenu, topMenuTemplate, store, autoInitializeOnStart, numberTutorialStage)

} // namespace Orvik::Hexmap
