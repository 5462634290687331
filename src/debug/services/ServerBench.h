#pragma once

#include "engine/overlay/DebugPanel.h"
#include "player/server/IServerAPI.h"
#include "screens/forms/SimpleFormRender.h"

/// A button for each operation of a server, with fixed arguments. The answers go to the console.
class ServerBench : public DebugPanel {
public:
    std::string url;
    std::string testPlayer1, testPlayer2;
    std::string nameUpgrade;
    int placeUpgrade = 0;
    std::string nameLeaderboard;
    Required<Node> noConnectForm;

    void Fields(FieldVisitor& v) override;
    void OnOverlay(Overlay& overlay) override;

protected:
    /// The sizes of the buttons that try the connection, and of those of a fight.
    Vec2 tall{0, 50}, fightButton{0, 50};

    static constexpr int rewardOfAFight = 600;

    /// The buttons show from here on.
    void Drive(Owned<IServerAPI> made);
    /// The two buttons that load a player.
    virtual void LoadFirstPlayer() = 0;
    virtual void LoadSecondPlayer() = 0;

    template <class T> static void LogJson(const T& answer) { LogText(ToJson(answer)); }
    static void LogText(const std::string& text);

    Owned<IServerAPI> server;
    /// The fight that was started last.
    IServerAPI::Fight fightInfo;

private:
    void ConnectionButtons(Overlay& overlay);
    void FightButtons(Overlay& overlay);
    void BuildingButtons(Overlay& overlay);
    void LeaderboardButtons(Overlay& overlay);
    void FinishFight(int idFight, const std::string& winner);
    void SaveLog();

    Owned<SimpleFormRender> form;
};
