/*
 * Settles the value of a configuration key whose value is the marker "test". `InitTests` draws one
 * of the values listed in `configs` and writes key and value to the settings; `LoadTests` reads
 * them back later. Both change the configuration they are given through `Join`, which also records
 * the group.
 */
#include "player/abtest/ABTest.h"

#include "engine/core/Find.h"
#include "engine/core/Globals.h"
#include "engine/core/Random.h"
#include "engine/fields/Fields.h"
#include "platform/storage/Settings.h"

namespace {

constexpr auto settingsKey = "ABTest";
constexpr auto marker = "test";

struct ListConfig {
    std::array<std::string, 2> fields;

    FIELDS(fields)
};

} // namespace

ABTest::Config ABTest::ConvertToDictionary(const std::vector<std::vector<std::string>>& data) {
    Config config;
    for (const auto& row : data)
        if (row.size() == 2 && !config.contains(row[0]))
            config[row[0]] = row[1];
    return config;
}

ABTest::Config& ABTest::InitTests(Config& source) {
    const auto* tested = FindBy(source, &Config::value_type::second, marker);
    const auto* values = tested ? configs.Find(tested->first) : nullptr;
    // With no marked key, or no values listed for it, nothing is drawn or stored and `IsTest`
    // keeps its value.
    if (!values || values->empty())
        return source;
    // Holds copies, because `Join` erases the entry that `tested` points to.
    const ListConfig choice{{tested->first, The<Random>().Pick(*values)}};
    The<Settings>().SetText(settingsKey, ToSmallJson(choice));
    Join(source, choice.fields[0], choice.fields[1]);
    return source;
}

ABTest::Config& ABTest::LoadTests(Config& source) {
    if (const auto choice = FromSmallJson<ListConfig>(The<Settings>().GetText(settingsKey))) {
        const auto& [key, value] = choice->fields;
        // A key that is gone or has a settled value is left alone, so an old choice cannot
        // override it.
        if (const auto* present = source.Find(key); present && *present == marker)
            Join(source, key, value);
    }
    return source;
}

void ABTest::Join(Config& source, const std::string& key, const std::string& value) {
    // `key` must not refer into `source`, since it is used again after this erasure. Both callers
    // pass strings of their own choice.
    source.erase(key);
    source[key] = value;
    // For example, "speed" and "slow" give "speed_slow".
    KeyTest = key + "_" + value;
    IsTest = true;
}
