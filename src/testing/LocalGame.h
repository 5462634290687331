#pragma once

#include "player/GameData.h"
#include "player/local/FakeServerAPI.h"
#include "testing/HeadlessGame.h"

/// A headless game with the local server, on which a new player is loaded.
class LocalGame : public HeadlessGame {
public:
    static constexpr const char* id = "me";
    static constexpr int startGold = 600;

    Owned<FakeServerAPI> server;
    std::shared_ptr<CommanderInfo> me;

    LocalGame() { LoadPlayer(); }
    ~LocalGame() override { server.reset(); }

    /// Starts again and loads the player from what was saved.
    void Reopen(const std::function<void()>& whileOff = {}) {
        server.reset();
        Restart(whileOff);
        LoadPlayer();
    }

    void LoadPlayer() {
        server = Make<FakeServerAPI>();
        The<GameData>().Server = server;
        me = Answer(server->LoadPlayerProfile2(id, "Ann", "", startGold, false));
    }

    GachaUser& Cards() { return *The<GameData>().Objects.Get<GachaUser>(); }
    /// Moves the calendar on, without frames.
    void Later(TimeSpan span) { The<Clock>().SetUtc(The<Clock>().UtcNow() + span); }

    /// Runs a request and the frame that delivers it. Throws where there is no answer.
    template <class T> T Answer(Request<T> request) {
        return Replied<T>([&](Reply<T> reply) { reply.From(request); });
    }
    /// The same for a call that takes a `Reply`.
    template <class T = std::string, class Call> T Replied(Call call) {
        const Tracked asker;
        std::optional<T> answer;
        call(Reply<T>(asker, [&](const T& value) { answer.emplace(value); }));
        Frames();
        return std::move(answer).value();
    }

    std::shared_ptr<FightInfo> StartFight(const std::string& rival = "", int gold = 400) {
        return Replied<IServerAPI::Fight>([&](auto reply) { server->StartFight(id, rival, gold, reply); });
    }
    void FinishFight(const std::string& winner, bool capitulation = false, bool draw = false) {
        Answer(server->FinishFight(0, winner, capitulation, draw, ModeBattle::Classic, false));
    }
};

inline int CountOf(const std::vector<PartShipData>& parts) {
    int sum = 0;
    for (const auto& stack : parts)
        sum += stack.Count;
    return sum;
}
