/*
 * Runs the static SoundPlayer calls and the SoundManager against a headless game whose audio is
 * recorded, so that a case can count what was played and read its gain. Only the first case makes
 * do with a bare Engine, to show the same calls without audio. The others step the game with
 * Seconds or Frames before they check what depends on time.
 */
#include "foundation/sound/SoundPlayer.h"

#include "engine/Engine.h"
#include "engine/scene/Scene.h"
#include "foundation/spare/SoundManager.h"
#include "platform/audio/RecordingAudio.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("without any audio the sound player is silent and harmless") {
    Engine engine(1);
    // Without audio a play reports false and the setters leave no trace: both volumes still read
    // 0.5 after being set to 1, and the delay reads 0.
    CHECK(!SoundPlayer::PlaySound("click"));
    SoundPlayer::SetSoundsVolume(1);
    SoundPlayer::SetMusicVolume(1);
    SoundPlayer::SetDelayToItem("click", 1);
    SoundPlayer::StopSound("click");
    CHECK(SoundPlayer::SoundsVolume() == 0.5f);
    CHECK(SoundPlayer::MusicVolume() == 0.5f);
    CHECK(SoundPlayer::GetDelayToItem("click") == 0);
}

TEST_CASE("a sound that may only be heard once starts again when it is over") {
    HeadlessGame game;
    const auto node = Node::Create("Gate");
    CHECK(SoundPlayer::PlayOneNumberSound("openGate", node));
    // Refused while the first play still sounds; after two more seconds the same call succeeds.
    CHECK(!SoundPlayer::PlayOneNumberSound("openGate", node));
    game.Seconds(2);
    CHECK(SoundPlayer::PlayOneNumberSound("openGate", node));
}

TEST_CASE("the delays of a play, its item and its sub-item add up") {
    HeadlessGame game;
    SoundPlayer::SetDelayToItem("sword", 0.2f);
    SoundPlayer::SetDelayToSubItems("sword", 0.3f);
    // The waits make 0.5 + 0.2 + 0.3 = 1 second, so nothing is heard at 0.95 and one sound at
    // 1.05. The delays were set for "sword", so the case of the name must not matter.
    SoundPlayer::PlaySound("Sword", 0.5f);
    game.Seconds(0.95);
    CHECK(The<RecordingAudio>().Count("sword") == 0);
    game.Seconds(0.1);
    CHECK(The<RecordingAudio>().Count("sword") == 1);
}

TEST_CASE("a new music volume starts the menu's music anew") {
    HeadlessGame game;
    SoundPlayer::PlaySound("menu_music");
    SoundPlayer::SetMusicVolume(0.25f);
    game.Seconds(1);
    const auto& played = The<RecordingAudio>().All();
    // The first record is the music begun at the old volume, now stopped; the second is its
    // restart at gain 0.25.
    REQUIRE(played.size() == 2);
    CHECK(played[0].stopped);
    CHECK(played[1].mix.gain == 0.25f);
    CHECK(SoundPlayer::MusicVolume() == 0.25f);
}

TEST_CASE("scenes play sounds without code") {
    HeadlessGame game;
    const auto node = game.Build(R"({ "name": "Yard", "SoundSource": { "nameAudioItem": "ambientWork" },
                                      "SoundPlaySimple": { "id": "click", "playOnStart": true } })");
    game.Frames();
    node->SendMessage("Play");
    // One click comes from playOnStart, the other from the "Play" message.
    CHECK(The<RecordingAudio>().Count("click") == 2);

    // The manager was never told of the node; it finds the sound sources through the scene when it
    // is called.
    SoundManager manager;
    manager.EnableAllSoundsSource();
    CHECK(SoundPlayer::IsSoundPlaying("ambientWork"));
    manager.DisableAllSoundSource();
    CHECK(!SoundPlayer::IsSoundPlaying("ambientWork"));
}

TEST_CASE("the sound manager keeps one copy of each controller until it is destroyed") {
    HeadlessGame game;
    const auto pattern = game.Build(R"({ "name": "Forest", "AudioController": { "isAdditional": true } })");
    SoundManager manager;
    manager.GetSoundEntity()->Init(pattern);
    // This is a second entity with the same pattern. The name "Forest" is taken by then, so no
    // second copy is made.
    manager.GetSoundEntity()->Init(pattern);
    const auto master = The<Scene>().Find("MasterAudioControllers");
    CHECK(master->ChildCount() == 1);
    manager.Destroy();
    CHECK(!master);
}
