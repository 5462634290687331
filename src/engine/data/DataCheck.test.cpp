#include "engine/data/DataCheck.h"

#include "engine/core/Strings.h"
#include "engine/data/DataFolder.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("the data check names the file that would break the game") {
    const struct {
        std::string file, sound, broken, complaint;
    } rows[] = {
        {"tables/quest-chest.json", "[3, 4, 5, 7, 10, 12, 15, 16, 18, 19, 20]", "[]", "winsProgression"},
        {"tables/reward-boxes.json", "[20, 60, 127, 214, 1000000]", "[]", "ranks"},
        {"tables/new-player.json", R"("ID": "attack")", R"("ID": "sails")", "sails"},
        {"tables/remoteConfig.json", R"("StartMoney_int": "600")", R"("StartMoney_int": "abc")",
         "StartMoney_int"},
        {"kinds/troops/spearmen.json", R"("kind": "troop6")", R"("kind": "dragon")", "dragon"},
        {"views/camp.json", "pictures/Camp", "pictures/Nowhere", "pictures/Nowhere"}};
    HeadlessGame game;
    for (const auto& row : rows)
        game.Data(row.file, Strings::Replace(The<DataFolder>().ReadText(row.file), row.sound, row.broken));

    const auto faults = CheckData();
    for (const auto& row : rows) {
        CAPTURE(row.file);
        CHECK(std::ranges::any_of(faults, [&](const std::string& fault) {
            return fault.starts_with("data/" + row.file) && Strings::Contains(fault, row.complaint);
        }));
    }
}

TEST_CASE("no two files or folders of the data differ only in the case of their letters") {
    HeadlessGame game;
    std::map<std::string, std::string> spellings;
    std::set<std::string> twins;
    for (std::filesystem::path path : The<DataFolder>().List())
        for (; !path.empty(); path = path.parent_path())
            if (spellings.emplace(Strings::ToLower(path.string()), path).first->second != path)
                twins.insert(path);
    for (const auto& twin : twins)
        FAIL_CHECK(twin);
    CHECK(spellings.contains("templates/ui"));
}
