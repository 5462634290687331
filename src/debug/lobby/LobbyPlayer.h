#pragma once

#include "engine/scene/Node.h"
#include "engine/time/Routine.h"

#include <map>

class StateOrvikLobby;
class TipBase;

/// Plays the lobby with the scripted finger, as a new player would: he does what the hands of the tips show,
/// looks after his village and his troops once between two battles, takes every bonus and marches on the
/// town. When he has too few soldiers for that, he goes back to the village for more.
class LobbyPlayer : public Tracked {
public:
    /// What `MapPlayer::NextMove` asks for. Without it he does not look at the armies on the map.
    std::optional<int> reserve;

    /// For one visit to the lobby.
    explicit LobbyPlayer(Ref<StateOrvikLobby> lobby) : lobby(std::move(lobby)) {}

    /// Does one thing, or waits a moment.
    Routine Step();

    /// Does what the tip shows, if it shows something.
    Routine Heed(Ref<TipBase> tip);
    /// Makes the move that a hand on the map shows.
    Routine FollowHandOnMap(Ref<Node> pointer);
    Routine TrainTroops();

    /// All tips that are shown, also on a page that is out of sight.
    static std::vector<Ref<TipBase>> ShownTips();
    /// Where such a hand of a tip would tap.
    static Vec2 PixelOfHand(const Node& hand);
    /// Clicks the first of these controls that is in reach, if any.
    static Routine PressAny(std::vector<std::string> captions);
    /// Whether a window is open that he knows how to answer, here or at sea. He accepts, and declines offers.
    static bool CanLeaveWindow();
    static Routine LeaveWindow();

private:
    Routine Follow(Ref<TipBase> tip);
    Routine TendVillage();
    /// Puts in the parts that it takes, and buys the ranks that they and his gold allow.
    Routine TrainShownTroop();
    Routine Campaign();
    Routine OpenTab(std::string name);

    Ref<StateOrvikLobby> lobby;
    /// The steps since he last saw a tip. The next one often comes after a pause.
    int quietSteps = 0;
    /// How often he has followed each tip. Where its hand leads nowhere a second time, he takes its cross.
    std::map<std::string, int> tries;
    bool wasInVillage = false, wasAtTroops = false;
};
