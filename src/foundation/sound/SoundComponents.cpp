/*
 * Lets scene components play through SoundPlayer, either by name alone or at their node;
 * SoundSource keeps the sound it gets back, so that it can be stopped later.
 */
#include "foundation/sound/SoundComponents.h"

#include "engine/scene/Node.h"
#include "foundation/sound/SoundPlayer.h"

COMPONENT(SoundPlaySimple, id, playOnStart)
COMPONENT(SoundSource, nameAudioItem)
COMPONENT(AudioController, isAdditional)
COMPONENT(SoundSettings, audioController)

void SoundPlaySimple::Awake() {
    Answer("Play", [this] { Play(); });
}

void SoundPlaySimple::Start() {
    if (playOnStart)
        Play();
}

void SoundPlaySimple::Play() {
    SoundPlayer::PlaySound(id);
}

void SoundSource::CreateInstance() {
    instanceSource = SoundPlayer::PlaySound(nameAudioItem, GetNode());
}
