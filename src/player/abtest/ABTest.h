#pragma once

#include "engine/core/OrderedMap.h"

#include <string>

/// Puts this device into one group of a test and keeps it there: `The<ABTest>()`. A value of "test" marks the
/// key of a configuration that is under test.
class ABTest {
public:
    using Config = OrderedMap<std::string, std::string>;

    /// The values that each key may take.
    OrderedMap<std::string, std::vector<std::string>> configs;
    bool IsTest = false;
    /// The name of the group: key and value.
    std::string KeyTest;

    /// Takes the rows of exactly two cells; of two with one key, the first.
    static Config ConvertToDictionary(const std::vector<std::vector<std::string>>& data);

    /// Draws a value for the first key under test, and stores the choice.
    Config& InitTests(Config& source);
    /// Puts the stored choice back in, if its key is still under test.
    Config& LoadTests(Config& source);

private:
    void Join(Config& source, const std::string& key, const std::string& value);
};
