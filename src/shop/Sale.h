#pragma once

#include "engine/time/RoutineTask.h"
#include "player/deals/Product.h"

class Game;

/// The taking of one product. The server records it first, so that quitting loses nothing; only when it has
/// said yes is the purchase reported and the reward shown. The top bar's gold rests until that is over.
struct Sale {
    Ref<Game> game;
    Product product;
    /// Whether the analytics hear of it as a purchase.
    bool reported = true;
    /// Makes the routine that shows the reward.
    std::function<Routine()> showReward = {};
    /// Also where the server fails, and while another sale still waits for its answer.
    std::function<void(bool serverFailed)> onRefused = {};

    void Start() const;
};

/// At most the first three characters.
std::string SafeCurrency(const std::string& currency);
