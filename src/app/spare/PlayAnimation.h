#pragma once

#include "engine/scene/Component.h"

/// Plays a clip of its node's `ClipPlayer` when it is enabled, and another when it is disabled.
class PlayAnimation : public Component {
public:
    std::string onEnableClipName, onDisableClipName;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Play(onEnableClipName); }
    void OnDisable() override { Play(onDisableClipName); }

private:
    void Play(const std::string& clip) const;
};
