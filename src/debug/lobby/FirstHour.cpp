#include "app/user/User.h"
#include "battle/mode/StateOrvikBattle.h"
#include "debug/OrQuit.h"
#include "debug/battle/ScriptedCommander.h"
#include "debug/lobby/LobbyPlayer.h"
#include "engine/core/Loop.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/input/Watchdog.h"
#include "engine/scene/Scene.h"
#include "foundation/info/GameInfo.h"
#include "lobby/LobbyVisit.h"
#include "lobby/StateOrvikLobby.h"
#include "screens/tips/TipBase.h"
#include "settlement/people/CitizenWaveSpawner.h"
#include "start/StartGame.h"

/// Plays the real game from its first start to the second level, and prints each tip and each battle's
/// result. It does not fight: every battle is ended for it after a few seconds.
class FirstHour : public Component {
public:
    Required<StartGame> start;
    /// Counted from 1. All others are won.
    int lostBattle = 4;
    float secondsOfABattle = 4;
    int lastLevel = 2;
    /// Beside all that, a key opens the village's gate whenever it can.
    bool opensGate = false;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        The<GameInfo>().isDebugMode = true;
        watchdog = Make<Watchdog>(patience);
        Run(OrQuit(Play()));
    }

    void Update() override {
        const auto tips = LobbyPlayer::ShownTips();
        for (const auto& tip : tips)
            if (!Holds(shownTips, tip))
                Tell("tip: " + tip->tag);
        shownTips = tips;
        if (opensGate && ScriptedFinger::CanPress("OpenGate"))
            The<Scene>().Get<CitizenWaveSpawner>()->UseGateKey();
    }

private:
    /// Longer than his visits to the village and the troops, one after the other.
    static constexpr double patience = 150;

    User& Player() const { return *start->GetGame()->User; }

    void Tell(const std::string& line) {
        fmt::print("{}\n", line);
        watchdog->Feed(line);
    }

    Routine Play() {
        while (!start->StateIfIn<StateOrvikLobby>()) {
            co_await UnscaledSeconds(1);
            co_await LobbyPlayer::PressAny({"Accept"});
        }
        while (true) {
            co_await VisitLobby();
            if (start->StateIfIn<StateOrvikLobby>())
                break;
            co_await Fight();
        }
        Tell(fmt::format("level: {}", Player().Profile().CurrentLevelHexmap));
        The<Loop>().Quit();
    }

    /// Ends when the lobby is left, or the last level stands.
    Routine VisitLobby() {
        const auto lobby = start->StateIfIn<StateOrvikLobby>();
        const auto player = Make<LobbyPlayer>(lobby);
        const auto& me = Player().Profile();
        std::string lastStanding;
        for (bool told = battles == 0; start->StateIfIn<StateOrvikLobby>();) {
            const auto visit = lobby->Visit();
            if (!visit->IsLoading() && !std::exchange(told, true))
                Tell(fmt::format("battle {}: {}, army {}, flags {}", battles,
                                 EnumName(Player().lastFight->verdict), me.TotalArmySize, me.Experience));
            if (me.CurrentLevelHexmap >= lastLevel && !visit->IsChangingLevel())
                co_return;
            const auto standing =
                fmt::format("{} troops, {} at home, {} battles on the map", me.Fleet.units.Units.size(),
                            me.ArmySettlementHex, me.Stats.HexMapBattle);
            if (std::exchange(lastStanding, standing) != standing)
                watchdog->Feed(standing);
            co_await player->Step();
        }
    }

    Routine Fight() {
        const auto battle = start->StateIfIn<StateOrvikBattle>();
        watchdog->Feed(fmt::format("battle {}", ++battles));
        co_await Until([&] { return battle->IsFighting(); });
        co_await UnscaledSeconds(secondsOfABattle);
        battle->EndBattleWith(battles == lostBattle ? Verdict::FAIL : Verdict::WIN);
        const auto commander = Make<ScriptedCommander>(ScriptedCommander::Habits{});
        co_await commander->ConfirmWindows(battle);
        watchdog->Feed("the return to the lobby");
    }

    Owned<Watchdog> watchdog;
    std::vector<Ref<TipBase>> shownTips;
    int battles = 0;
};

COMPONENT(FirstHour, start, lostBattle, secondsOfABattle, lastLevel, opensGate)
