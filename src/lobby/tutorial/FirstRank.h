#pragma once

struct CommanderInfo;

/// Whether the player has the gear and the gold for the first rank of his militia's attack, and lacks that
/// rank.
bool CanBuyFirstRank(CommanderInfo& player);
