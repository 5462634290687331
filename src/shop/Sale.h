#pragma once

#include "foundation/net/Request.h"
#include "player/deals/Product.h"

class Game;

/// The one purchase that can be under way. It is kept until the window of what was bought is pressed away, so
/// that a quick second press buys nothing, and nobody's turn begins between two windows. Null while there is
/// another.
[[nodiscard]] Owned<Tracked> BeginSale();

/// The first step of every purchase: the server records it, so that quitting loses nothing, and only then is
/// it reported. Answers whether it was granted.
Request<bool> RecordSale(const Game& game, const Product& product, bool reported = true);

/// At most the first three characters.
std::string SafeCurrency(const std::string& currency);
