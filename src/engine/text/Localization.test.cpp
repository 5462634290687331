/*
 * Puts small text files into the data folder of a headless game and checks the fallback to
 * English, the forms of numbers and each kind of fault that Check reports.
 */
#include "engine/text/Localization.h"

#include "engine/data/DataFolder.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("a language is laid over English, and a missing key shows itself") {
    HeadlessGame game;
    The<DataFolder>().Put("texts/English/zoo.json", R"({"Zoo.Cat": "Cat", "Zoo.Dog": "Dog"})");
    The<DataFolder>().Put("texts/Elvish/zoo.json", R"({"Zoo.Cat": "Miura"})");
    auto& texts = The<Localization>();
    CHECK(texts.Languages().front() == "English");
    CHECK(std::ranges::count(texts.Languages(), "Elvish") == 1);

    texts.SetLanguage("Elvish");
    // The three keys take the three ways of Get: a text in Elvish, one from English, and the key
    // itself.
    CHECK(texts.GetJoined("Zoo.Cat^Zoo.Dog^Zoo.Owl") == "MiuraDogZoo.Owl");
    CHECK(texts.Has("Zoo.Cat^Zoo.Dog"));
    CHECK_FALSE(texts.Has("Zoo.Cat^Zoo.Owl"));
    // Elvish has no name for itself, and the lookup must not fall back to what English calls
    // itself.
    CHECK(texts.OwnName("Elvish") == "Elvish");
    CHECK(texts.OwnName("German") == "Deutsch");
    CHECK(texts.WithCode("de") == "German");
    CHECK(texts.WithCode("xx").empty());

    CHECK(LocalizedNumber(2.97, "0.00") + " " + LocalizedShare(5, "0.0") == "2.97 5.0%");
    texts.SetLanguage("Turkish");
    CHECK(LocalizedNumber(2.97, "0.00") + " " + LocalizedShare(5, "0.0") == "2,97 %5,0");

    // No language folder has this name, so its table stays empty and English answers.
    texts.SetLanguage("../tables");
    CHECK(Localized("Zoo.Cat") == "Cat");
}

TEST_CASE("the check finds texts that contradict each other") {
    const struct {
        const char *language, *texts, *fault;
    } cases[] = {
        {"English", R"({"Zoo.Cats": "Kittens"})", "already stands in data/texts/English/zoo.json"},
        {"Elvish", R"({"Zoo.Owl": "Uhu"})", "has no English text"},
        {"Elvish", R"({"Zoo.Cats": "Miura {1}"})", "other places for values"},
        {"Elvish", R"({"Zoo.Cats": 3})", "expected a text"},
    };
    for (const auto& [language, texts, fault] : cases) {
        // A table that was read is not read again, so each case needs a game of its own.
        HeadlessGame game;
        The<DataFolder>().Put("texts/English/zoo.json", R"({"Zoo.Cats": "{0} cats"})");
        The<DataFolder>().Put(fmt::format("texts/{}/zoo2.json", language), texts);
        // The message joins all faults: Elvish with only "Zoo.Owl" also lacks "Zoo.Cats", for
        // example. Hence the search for a part of it.
        CHECK_THROWS_WITH(The<Localization>().Check(language), doctest::Contains(fault));
    }
}
