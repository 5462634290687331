/*
 * Exercises `Settings` and `Services` on files held in memory. A restart is played by destroying
 * one `Settings`, which flushes it, and building another on the same `MemoryFiles`.
 */
#include "platform/storage/Settings.h"

#include <doctest/doctest.h>

#include "platform/Json.h"
#include "platform/storage/MemoryFiles.h"
#include "platform/storage/Services.h"

TEST_CASE("settings come back after a restart, each with its own type") {
    MemoryFiles files;
    {
        Settings settings(files);
        settings.SetInt("wins", -3);
        settings.SetFloat("volume", 1);
        settings.SetFloat("huge", INFINITY);
        settings.SetText("name", "\"Å\"\n");
        // The first byte of a two-byte UTF-8 letter without its second. It must not make the store
        // unreadable for the other keys.
        settings.SetText("cut in a letter", "\xC3");
        settings.SetInt("gone", 1);
        settings.Delete("gone");
    }
    Settings settings(files);
    CHECK(settings.GetInt("wins") == -3);
    CHECK(settings.GetFloat("volume") == 1);
    CHECK(settings.GetFloat("huge") > 1e38f);
    CHECK(settings.GetText("name") == "\"Å\"\n");
    // Stored as a float, so the int getter falls back to 7 instead of converting.
    CHECK(settings.GetInt("volume", 7) == 7);
    CHECK(settings.GetText("wins", "none") == "none");
    CHECK(!settings.Has("gone"));

    files.Commit();
    // The value is the same, so `changed` stays down, the flush has nothing to hand over and the
    // count of writes stays at 1.
    settings.SetInt("wins", -3);
    settings.Flush();
    files.Commit();
    CHECK(files.disk->writes == 1);

    settings.DeleteAll();
    settings.Flush();
    CHECK(!Settings(files).Has("wins"));
}

TEST_CASE("a damaged store is kept aside and none of it is believed") {
    // The last one parses, but a list is no value for a setting: "a" is already loaded by then and
    // has to go again.
    for (std::string damaged : {"", "null", R"({"a": 1, "b)", R"({"a": 1, "b": []})"}) {
        MemoryFiles files;
        files.disk->files["settings.json"] = damaged;
        CHECK(!Settings(files).Has("a"));
        CHECK(files.Read("settings.json.damaged") == damaged);
    }
}

TEST_CASE("the player's services go before the shipped ones, entry by entry") {
    MemoryFiles files;
    files.Write("services.json", R"({"url": "", "typo": "x"})");
    const Services services({{"url", "http://shipped"}, {"key", "k"}}, files);
    CHECK(services.Get("url") == "");
    CHECK(services.Get("key") == "k");
    CHECK_THROWS_AS(services.Get("typo"), std::out_of_range);
}
