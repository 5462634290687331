/*
 * Looks up the player at each call; without one, or without a clip name, nothing happens.
 */
#include "app/spare/PlayAnimation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Node.h"

COMPONENT(PlayAnimation, onEnableClipName, onDisableClipName)

void PlayAnimation::Play(const std::string& clip) const {
    if (const auto player = GetNode().Get<ClipPlayer>(); player && !clip.empty())
        player->Play(clip);
}
