#pragma once

#include "foundation/net/Request.h"
#include "player/deals/Product.h"

class Game;

/// The first step of every purchase: the server records it, so that quitting loses nothing, and only then is
/// it reported. Answers whether it was granted, and false while another one still waits for its answer.
Request<bool> RecordSale(const Game& game, const Product& product, bool reported = true);

/// At most the first three characters.
std::string SafeCurrency(const std::string& currency);
