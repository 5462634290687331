#pragma once

#include <string>

/// The troops, walls and buildings that the player was told of on this device, by their ids.
namespace ToldItems {

/// Answers whether the player is new to this device. From then on he is not.
bool Meet(const std::string& playerID);

bool Has(const std::string& id);
void Add(const std::string& id);
void Forget(const std::string& id);

/// A troop is the player's before he is told of it. From this call until `Add` he is owed the news.
void Owe(const std::string& id);
bool IsOwed(const std::string& id);

} // namespace ToldItems
