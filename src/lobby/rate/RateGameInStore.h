#pragma once

#include "engine/core/Owned.h"
#include "engine/time/Routine.h"

class Node;
class RateGamePanel;
class User;

/// Asks the player to rate the game, once on a device.
class RateGameInStore : public Tracked {
public:
    /// `apiObject` gets the message that starts the platform's own review.
    RateGameInStore(Ref<Node> pattern, Ref<Node> apiObject)
        : pattern(std::move(pattern)), apiObject(std::move(apiObject)) {}

    /// The setting that is 1 once the question was opened. At sea it holds the last answer.
    static constexpr auto askedKey = "Review2";

    /// Whether the question has ever been opened.
    static bool Voted();
    /// After a long fight that a seasoned player has won, and only where a yes leads somewhere.
    static bool IsDue(const User& user);

    Routine AskInTurn();
    void Open();

private:
    void Rate() const;
    void Close();

    Ref<Node> pattern, apiObject;
    Owned<RateGamePanel> render;
};
