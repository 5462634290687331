/*
 * The message and the switching on both go through the virtual `Play`, so overriding that alone
 * gives the sound a place.
 */
#include "battle/troops/views/SoundPlay.h"

#include "engine/scene/Node.h"
#include "foundation/sound/SoundPlayer.h"

COMPONENT(SoundPlay, id, playOnStart)
REGISTER_COMPONENT(SoundPlayPosition);

void SoundPlay::Awake() {
    Answer("Play", [this] { Play(); });
}

void SoundPlay::OnEnable() {
    if (playOnStart)
        Play();
}

void SoundPlay::Play() {
    SoundPlayer::PlaySound(id);
}

void SoundPlayPosition::Play() {
    SoundPlayer::PlaySound(id, GetNode().Position());
}
