#pragma once

#include <map>
#include <string>
#include <string_view>

class Files;
class Json;

/// Addresses, keys and passwords, by name. An empty address switches its feature off. Never log a value.
class Services {
public:
    using Entries = std::map<std::string, std::string, std::less<>>;
    static constexpr std::string_view fileName = "services.json";

    /// The entries of the player's own file of that name go before those that come with the game.
    Services(Entries shipped, const Files& playerFolder);

    /// Throws `std::out_of_range` for a name that the shipped file does not have.
    const std::string& Get(std::string_view name) const;
    /// For this run only.
    void Set(std::string_view name, std::string value);

private:
    void Override(const Json& own);

    Entries entries;
};
