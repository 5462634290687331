/*
 * Checks how sounds start, wait, fade, crowd and end by looking at what reaches a recording audio
 * device. Most cases share a game with a few small items made from one beep, so that gains and
 * times can be worked out by hand; others play sounds from the game's own data. Time passes only
 * through Seconds and Frames, so a mix that was changed has to be given a frame before it is
 * checked. The last two cases render real samples and run the data check.
 */
#include "engine/sound/Sounds.h"

#include "engine/core/Loop.h"
#include "engine/data/DataCheck.h"
#include "engine/scene/Node.h"
#include "engine/time/Timer.h"
#include "platform/audio/LoopbackAudio.h"
#include "platform/audio/RecordingAudio.h"
#include "platform/time/Clock.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct GameWithBeeps : HeadlessGame {
    GameWithBeeps() {
        Data("sounds/instruments/test.json", R"({ "beep": [{ "release": 0.1 }] })");
        // The three items with "like" take only the notes from "beep", not its volume of 0.5 or
        // its limit of two voices. "Beep" and "beep" are separate items, which shows that the
        // exact name is tried first.
        Data("sounds/items/test.json", R"({
            "beep": { "pitchSpread": 0, "category": "Beeps", "volume": 0.5, "maxVoices": 2,
                      "parts": [{ "instrument": "beep", "notes": "A4:9" }] },
            "rare": { "like": "beep", "gap": 0.3 },
            "Beep": { "like": "beep" },
            "hum": { "like": "beep", "loop": true } })");
    }
};

struct SoundGame : GameWithBeeps {
    Sounds& sounds = The<Sounds>();
    RecordingAudio& audio = The<RecordingAudio>();

    // The voice started last, even if it has stopped since. At least one must have started.
    const RecordingAudio::Played& Last() const { return audio.All().back(); }
};

} // namespace

TEST_CASE_FIXTURE(SoundGame, "a sound is found by its name, else by that name in lower case") {
    CHECK(sounds.Play("Beep").Name() == "Beep");
    CHECK(sounds.Play("HUM").Name() == "hum");
    // IsPlaying compares the name as given, while Play and Stop look it up and so also find it in
    // lower case.
    CHECK(!sounds.IsPlaying("HUM"));
    sounds.Stop("HUM");
    CHECK(!sounds.IsPlaying("hum"));
    CHECK(!sounds.Play("nothing"));
    // The name that no item has opened no voice.
    CHECK(audio.All().size() == 2);
}

TEST_CASE_FIXTURE(SoundGame, "a sound waits for its delay and lasts its length, also in a paused game") {
    The<Clock>().timeScale = 0;
    const Sound plain = sounds.Play("beep", {.delay = 0.5f});
    const Sound high = sounds.Play("beep", {.pitch = 2, .delay = 0.5f});
    const Sound loop = sounds.Play("hum");
    // Stopped while it still waits, so it is over at once in spite of the fade of one second, and
    // is missing from the count below.
    sounds.Play("Beep", {.delay = 0.1f}).Stop(1);
    Seconds(0.45);
    CHECK(plain.IsPlaying());
    // Only the loop has begun; both beeps wait until 0.5 s.
    CHECK(audio.All().size() == 1);
    Seconds(0.5);
    CHECK(audio.Count("beep") == 2);
    // At 0.95 s both beeps sound. At twice the pitch one lasts half as long, so it is over by 1.45
    // s, while the plain one ends between 1.45 and 1.55 s.
    CHECK(high.IsPlaying());
    Seconds(0.5);
    CHECK(plain.IsPlaying());
    CHECK(!high.IsPlaying());
    Seconds(0.1);
    CHECK(!plain.IsPlaying());
    CHECK(loop.IsPlaying());
}

TEST_CASE_FIXTURE(SoundGame, "the volumes of play, item, category and game multiply, and a stop fades") {
    // Kept to 1, so the gain below is 0.8 × 0.5 = 0.4. Halving both category and game then makes
    // it 0.1.
    sounds.SetCategoryVolume("Beeps", 100);
    sounds.Play("beep", {.volume = 0.8f});
    CHECK(Last().mix.gain == doctest::Approx(0.4));
    sounds.SetCategoryVolume("Beeps", 0.5f);
    sounds.SetGlobalVolume(0.5f);
    Frames();
    CHECK(Last().mix.gain == doctest::Approx(0.1));

    sounds.StopAll(0.4f);
    CHECK(!sounds.IsPlaying("beep"));
    Seconds(0.2);
    // Half of the fade of 0.4 s has passed, which leaves half of 0.1. The voice itself stops only
    // when the fade is done.
    CHECK(Last().mix.gain == doctest::Approx(0.05));
    CHECK(!Last().stopped);
    Seconds(0.25);
    CHECK(Last().stopped);
}

TEST_CASE_FIXTURE(SoundGame, "a paused sound keeps the rest of its length, and can still be stopped") {
    const Sound sound = sounds.Play("beep");
    sound.Pause();
    // Far longer than the beep lasts, so it can only still be playing if its age stood still.
    Seconds(10);
    CHECK((sound.IsPlaying() && Last().mix.paused));
    sound.Resume();
    Frames(2);
    CHECK((sound.IsPlaying() && !Last().mix.paused));
    sound.Pause();
    sounds.StopAll(1);
    // No time has passed since the stop: a held sound does not fade but ends at once.
    CHECK(Last().stopped);
}

TEST_CASE("a global may stop its sound while the engine ends") {
    struct Jukebox {
        Sound song;
        // What is tested happens after the last line, when the game goes out of scope: this stop
        // must still be able to reach the sound, or find it gone, without a crash.
        ~Jukebox() { song.Stop(); }
    };
    HeadlessGame game;
    auto& sounds = The<Sounds>();
    auto& jukebox = The<Jukebox>();
    jukebox.song = sounds.Play("battle_music");
    CHECK(jukebox.song.IsPlaying());
}

TEST_CASE_FIXTURE(SoundGame, "a crowd of one sound neither piles up nor grows without end") {
    const Sound first = sounds.Play("beep");
    sounds.Play("beep");
    // Both beeps begin at the same moment, so the second gets half of 0.5.
    CHECK(Last().mix.gain == doctest::Approx(0.25));
    Seconds(0.1);
    sounds.Play("beep");
    // The others are now 0.1 s old, too far back to lower the volume, but they fill the two
    // voices, so the first gives way.
    CHECK(Last().mix.gain == doctest::Approx(0.5));
    CHECK(!first.IsPlaying());

    sounds.Play("ambientPirates");
    // This one loops: the second call answers with the play that already runs and opens no other
    // voice.
    CHECK(sounds.Play("ambientPirates").IsPlaying());
    CHECK(audio.Count("ambientPirates") == 1);
}

TEST_CASE_FIXTURE(SoundGame, "a sound with a gap leaves out the plays that follow too closely") {
    CHECK(sounds.Play("rare"));
    Seconds(0.2);
    CHECK(!sounds.Play("rare"));
    // It would begin 0.7 s after the first, well past the gap of 0.3 s. The next one is refused
    // because it would come only 0.1 s after this one.
    CHECK(sounds.Play("rare", {.delay = 0.5f}));
    CHECK(!sounds.Play("rare", {.delay = 0.6f}));
    Seconds(0.9);
    // The delayed play has now sounded for 0.4 s, so the gap is over.
    CHECK(sounds.Play("rare"));
    CHECK(audio.Count("rare") == 3);
}

TEST_CASE_FIXTURE(SoundGame, "a minimised game is silent, and keeps its volume for afterwards") {
    sounds.SetGlobalVolume(0.5f);
    sounds.Play("hum");
    for (const bool minimized : {true, false}) {
        The<Loop>().onPause.Raise(minimized);
        Frames();
        // The item's own volume is 1, so the gain is just that of the game.
        CHECK(Last().mix.gain == (minimized ? 0 : 0.5f));
    }
}

TEST_CASE_FIXTURE(SoundGame,
                  "the sounds of a game that rests wait with it, and one that was held stays held") {
    const Sound held = sounds.Play("beep");
    held.Pause();
    sounds.Play("hum");
    Timer::InFrames(*this, 1, [] { The<Loop>().Rest(true); });
    Frames(2);
    CHECK(Last().mix.paused);
    The<Loop>().Rest(false);
    Frames();
    CHECK_FALSE(Last().mix.paused);
    // The beep was paused through its handle. Advance sends no new mix to a held sound, so the end
    // of the rest does not wake it.
    CHECK(audio.All().front().mix.paused);
}

TEST_CASE_FIXTURE(SoundGame, "a sound follows its node as the listener sees it, and a loop ends with it") {
    Build(R"({ "name": "Ears", "position": [0, 0, 5], "rotation": [0, 90, 0], "AudioListener": {} })");
    const auto cart = Node::Create("Cart");
    const Sound loop = sounds.Play("hum", {.on = cart});
    const Sound once = sounds.Play("beep", {.on = cart});
    // Moved only after both sounds began, so the right place shows that they follow.
    cart->SetPosition({3, 0, 0});
    Frames();
    cart->Destroy();
    Frames();
    // From the listener at (0, 0, 5) the cart lies at (3, 0, -5) in the world; turned into the
    // view of a listener rotated by 90 degrees, that is (5, 0, 3). The beep keeps this last place
    // although the cart is gone.
    CHECK(glm::distance(Last().mix.position.value(), Vec3(5, 0, 3)) < 1e-4f);
    CHECK(once.IsPlaying());
    CHECK(!loop.IsPlaying());
}

TEST_CASE_FIXTURE(SoundGame, "newer music covers older music for as long as it plays") {
    sounds.Play("menu_music");
    const auto field = Build(R"({ "name": "Field", "SoundLoop": { "sound": "battle_music" } })");
    Seconds(1);
    // Covered music falls silent but is not stopped, so that it can come back below once the node
    // with the newer music is destroyed.
    CHECK(audio.All()[0].mix.gain == 0);
    CHECK(audio.All()[1].mix.gain == 1);
    field->Destroy();
    Seconds(1);
    CHECK(audio.All()[0].mix.gain == 1);
    CHECK(audio.All()[1].stopped);
}

TEST_CASE("a sound played by name reaches the loudspeakers") {
    HeadlessGame game;
    auto& speakers = Provide<Audio, LoopbackAudio>();
    The<Sounds>().Play("click");
    // No frame has run since Play, so this also shows that Play itself opens the voice.
    CHECK(std::ranges::max(speakers.Render(0.2f)) > 0.1f);
    CHECK(std::ranges::max(speakers.Render(0.1f)) < 0.001f);
}

TEST_CASE("the data check names what is wrong with a sound") {
    const std::pair<const char*, const char*> cases[] = {
        {R"({ "parts": [{ "instrument": "kazoo", "notes": "C4" }] })", "no instrument \"kazoo\""},
        {R"({ "parts": [{ "instrument": "lute", "notes": "H4" }] })", "\"H4\" is not a note"},
        {R"({ "song": { "tunes": { "a": { "chords": "C G", "melody": "C4:7 | D4:9" } },
              "players": { "p": { "instrument": "lute", "notes": "melody" } },
              "form": [{ "tune": "a", "players": ["p"] }] } })",
         "bar 1 does not have 8 steps"},
    };
    HeadlessGame game;
    for (int number = 0; const auto& [item, complaint] : cases) {
        // Each faulty item gets a file of its own, because the check of a file ends at its first
        // fault.
        ++number;
        game.Data(fmt::format("sounds/items/{}.json", number),
                  fmt::format(R"({{ "{}": {} }})", number, item));
    }
    const auto faults = fmt::format("{}", fmt::join(CheckData(), "\n"));
    for (const auto& [item, complaint] : cases)
        CHECK_MESSAGE(faults.find(complaint) != faults.npos, faults);

    game.Data("sounds/items/1.json", R"({ "echo": { "like": "nothing" } })");
    // A borrowed recipe is resolved while the library is built, so it is the constructor that
    // throws.
    CHECK_THROWS_WITH(SoundLibrary(), doctest::Contains("no recipe \"nothing\""));
}
