/*
 * Drives the gallery headlessly by pressing its buttons, and judges the pages by their log, shown
 * text, particles, node positions and recorded sounds. The Visitor loads the scene anew for each
 * case. Hears uses up the log as it goes, so reports have to be awaited in the order in which they
 * arrive; asking for a later one first throws the earlier ones away.
 */
#include "debug/gallery/GalleryLog.h"
#include "engine/core/Find.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/skinning/SkinnedMeshRenderer.h"
#include "platform/audio/RecordingAudio.h"
#include "testing/HeadlessGame.h"

namespace {

struct Visitor {
    Visitor() {
        game.step = 1.0 / 30;
        The<Scene>().Load("gallery");
    }

    /// Waits for that report, and forgets all up to it.
    bool Hears(const std::string& report) {
        auto& reports = The<Scene>().Get<GalleryLog>()->reports;
        // On giving up, the log is left as it is.
        if (!game.Until([&] { return Holds(reports, report); }))
            return false;
        // With "Loading: opened" and "Loading: closed" both waiting, hearing the second drops the
        // two. The + 1 takes the match itself, so that a second visit cannot be satisfied by an
        // old report.
        reports.erase(reports.begin(), std::ranges::find(reports, report) + 1);
        return true;
    }

    static bool Reads(const std::string& text) {
        return std::ranges::any_of(The<Scene>().GetAll<Wording>(),
                                   [&](const auto& label) { return label->Text() == text; });
    }

    static int Particles() {
        int count = 0;
        for (const auto& system : The<Scene>().GetAll<ParticleSystem>())
            count += system->ParticleCount();
        return count;
    }

    HeadlessGame game;
};

} // namespace

TEST_CASE_FIXTURE(Visitor, "every screen of the gallery opens, says so and closes") {
    // The second round shows that each screen can be opened again after it has closed.
    for (int visit = 0; visit < 2; ++visit) {
        game.Press("Loading");
        REQUIRE(Hears("Loading: opened"));
        CHECK(!game.CanPress("Question"));
        CHECK(game.Until([] { return Reads("100%"); }));
        REQUIRE(Hears("Loading: closed"));

        for (const auto& [screen, button, answer] : {std::array<std::string, 3>{"Question", "Yes", "yes"},
                                                     {"Question", "No", "no"},
                                                     {"Sign", "OK", "ok"}}) {
            game.Press(screen);
            REQUIRE(Hears(screen + ": opened"));
            game.Press(button);
            // The answer is logged at the click, the close only when a clip event arrives, so the
            // order of these two is fixed.
            CHECK(Hears(screen + ": " + answer));
            REQUIRE(Hears(screen + ": closed"));
        }

        game.Press("Story");
        REQUIRE(Hears("Story: opened"));
        for (const std::string line : {"Village1", "Village2", "Map", "Battle1", "Battle2"}) {
            // Gives the line time to appear before it is read; the click then asks for the next,
            // and after the fifth the story has to end.
            game.Seconds(1.5);
            CHECK(Reads(Localized("Story." + line)));
            game.Click({540, 900});
        }
        REQUIRE(Hears("Story: closed"));

        game.Press("Dialogue");
        for (const std::string line : {"1", "2", "3"}) {
            // Each line of the dialogue opens and closes on its own, and the finishing message
            // comes after the third.
            REQUIRE(Hears("Dialogue: opened"));
            CHECK(Reads(Localized("Gallery.Dialogue." + line)));
            game.Press("Next");
            REQUIRE(Hears("Dialogue: closed"));
        }
        REQUIRE(Hears("Dialogue: HelloDialogueFinish"));
    }
}

TEST_CASE_FIXTURE(Visitor,
                  "the gallery's controls count, steer the cube and its bar, and change the language") {
    game.Press("Controls");
    game.Frames(2);
    CHECK(Reads("0"));
    game.Press("Plus");
    game.Press("Plus");
    // Not there right after the presses, but reached later: the number has to run up and not jump.
    CHECK(!Reads("500"));
    CHECK(game.Until([] { return Reads("500"); }));

    const auto bar = The<Scene>().Find("Bar(Clone)");
    const auto cube = The<Scene>().Find("Cube");
    const float before = bar->Position().x;
    game.Seconds(1);
    game.Press("Move");
    game.Frames(2);
    // The bar has to follow the cube: over 20 away from its old place, and within 15 pixels of
    // where the cube is seen.
    CHECK(std::abs(bar->Position().x - before) > 20);
    CHECK(std::abs(bar->Position().x - Spot(cube).pixel.x) < 15);
    game.Press("ShowBar");
    CHECK(!bar->ActiveSelf());

    game.Press("Name");
    game.Type("Oak");
    CHECK(The<Scene>().Find("Player")->Find("Label")->Get<Wording>()->Text() == "Oak");
    game.Press("English");
    game.Press("Русский");
    CHECK(game.CanPress("Экраны"));
}

TEST_CASE_FIXTURE(Visitor, "every kind of effect plays and is released") {
    game.Press("Effects");
    for (const std::string kind : {"Simple", "Single", "Particle", "Animation", "Animator", "Audio",
                                   "Compound", "Boulder", "DarkSmoke"}) {
        CAPTURE(kind);
        game.Press(kind);
        CHECK(Hears(kind + ": playing"));
        game.Seconds(0.3);
        // The remaining kinds, such as Audio, only have to start and be released.
        if (Holds(std::array{"Single", "Particle", "Compound", "Boulder", "DarkSmoke"}, kind))
            CHECK(Particles() > 0);
        CHECK(Hears(kind + ": released"));
    }
    // Once from the Audio button, and once as part of the whole compound.
    CHECK(The<RecordingAudio>().Count("cheer") == 2);
}

TEST_CASE_FIXTURE(Visitor, "every pair of materials shows an impact") {
    game.Press("Hits");
    game.Frames(2);
    for (const std::string weapon : {"sword", "spear", "sword_horsemen", "arrow", "ballstone", "flame"}) {
        for (const std::string target : {"body", "wood", "stone", "ground"}) {
            INFO(weapon, " on ", target);
            // Particles of the last impact must be gone, or they would pass for those of the next.
            REQUIRE(game.Until([] { return Particles() == 0; }));
            game.Click(The<Scene>().Find("Weapons")->Find(weapon + "/" + target));
            CHECK(Hears(weapon + ": " + target));
            CHECK(game.Until([] { return Particles() > 0; }, 0.3));
        }
    }
}

TEST_CASE_FIXTURE(Visitor, "sounds play by name") {
    game.Press("Sounds");
    game.Press("arrow");
    CHECK(The<RecordingAudio>().Count("arrow") == 1);
}

TEST_CASE_FIXTURE(Visitor, "the toys are combined, blown up and cut down") {
    game.Press("Toys");
    game.Press("Combine");
    // The new dragon's skins are merged into one, and the former dragon is gone.
    CHECK(The<Scene>().GetAll<SkinnedMeshRenderer>().size() == 1);
    game.Frames(2);
    game.Click(The<Scene>().Find("Bone3"));
    CHECK(Particles() > 0);

    const auto crate = The<Scene>().Find("Crates")->Child(0), board = The<Scene>().Find("Board");
    const Vec3 crateAtRest = crate->Position(), boardAtRest = board->Position();
    game.Seconds(1);
    // The crate rests when left alone, so a later shift can be put down to the blows.
    CHECK(glm::distance(crate->Position(), crateAtRest) < 0.05f);
    game.Press("Blast");
    game.Press("Push");
    game.Seconds(0.2);
    CHECK(glm::distance(board->Position(), boardAtRest) > 0.1f);
    game.Press("Cut");
    game.Seconds(2);
    CHECK(glm::distance(crate->Position(), crateAtRest) > 0.3f);
    // With scale 0 the tolerance is purely relative, 20% of the larger value, so a height between
    // 0.04 and 0.0625 passes. The default scale of 1 would let even 0.2 through.
    CHECK(board->Position().y == doctest::Approx(0.05).epsilon(0.2).scale(0)); // flat on the ground

    game.Press("Reset");
    CHECK(The<Scene>().GetAll<SkinnedMeshRenderer>().size() == 3);
}
