#pragma once

#include "engine/scene/Node.h"
#include "engine/tweens/Tween.h"

/// Turns nodes so that they face a direction of the world, upright.
struct Looker {
    static void Look(const Ref<Node>& me, Vec3 directionWorld) {
        me->SetRotation(Math::LookRotation(directionWorld));
    }

    static Tween LookDuration(const Ref<Node>& me, Vec3 directionWorld, float duration) {
        const Quat from = me->Rotation(), to = Math::LookRotation(directionWorld);
        return Tween::Value(*me, 0.f, 1.f, duration,
                            [=](float t) { me->SetRotation(Math::Slerp(from, to, t)); });
    }
};
