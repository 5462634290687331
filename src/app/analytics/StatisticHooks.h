#pragma once

#include "foundation/log/Log.h"

class Game;

/// Hands every event, action and response error of the `Log` to the game's `Statistic`.
class StatisticHooks : public Tracked {
public:
    explicit StatisticHooks(Game& game);

private:
    bool KnowsPlayer() const;
    void OnEvent(const std::string& name, Log::Parameters data);
    void OnAction(const std::string& name);

    Ref<Game> game;
};
