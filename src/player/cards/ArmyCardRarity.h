#pragma once

#include "player/cards/ResourceCard.h"

/// The rarity that a card has when it comes with an army offer.
Rarity ArmyCardRarity(std::string_view cardId);
