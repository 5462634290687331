#pragma once

#include "engine/core/Owned.h"

class Node;
class ReviewRender;

namespace Tessaron {

/// Asks for a rating whenever the player's experience has grown fivefold, until he says that he has given
/// one. Without a page to rate it on, it never asks.
class Review : public Tracked {
public:
    explicit Review(Ref<Node> pattern) : pattern(std::move(pattern)) {}

    void ScoreUser(int amount);
    bool IsAsking() const;

private:
    enum class Answer { Declined, Rated, AlreadyRated };

    void Take(Answer answer);

    Ref<Node> pattern;
    Owned<ReviewRender> render;
};

} // namespace Tessaron
