/*
 * Places and shows a notice, starts a random one of its clips, and watches in `Update` for the
 * clip to end. Then it calls the callback that `Init` was given, which takes the notice back.
 */
#include "screens/notices/FloatingAnimNotify.h"

#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "platform/Console.h"

COMPONENT(FloatingAnimNotify, speedPlay, anim, clipNames)

void FloatingAnimNotify::Init(Vec3 spawnPos, Release release) {
    releaseToPool = std::move(release);
    GetNode().SetPosition(spawnPos);
    GetNode().SetActive(true);
    PlayAnyClip();
}

void FloatingAnimNotify::PlayAnyClip() {
    const std::string& name = GetNode().name;
    if (!anim)
        return Console::Warning("{}: No Animation component assigned!", name);
    if (clipNames.empty())
        return Console::Warning("{}: No clipNames assigned – can't randomly pick an animation clip!", name);

    const std::string& clip = The<Random>().Pick(clipNames);
    if (!anim->Play(clip))
        return Console::Warning("{}: The clip '{}' isn't found in the Animation component!", name, clip);
    anim->State(clip).speed = speedPlay;
}

void FloatingAnimNotify::Update() {
    // The callback is emptied before it is called, so it runs once for each `Init`, and a new one
    // set during the call is not lost.
    if (anim && !anim->IsPlaying() && releaseToPool)
        std::exchange(releaseToPool, {})(*this);
}
