#pragma once

#include "engine/scene/OwnNode.h"
#include "foundation/pool/IPoolObject.h"

/// One coin or flag that flies from a reward window to the top bar. It is only a picture, and pays nothing.
class ResourceRender2D : public Tracked, public IPoolObject {
public:
    /// What it stands for: "gold" or "flags".
    const std::string Tag;

    ResourceRender2D(const Ref<Node>& pattern, std::string tag, const Ref<Node>& parent);

    /// Null once its window is gone.
    const Ref<Node>& Transform() const { return model; }

    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    /// Hands it back to its source.
    void Release() { onRelease.Raise(); }
    void SetParent(const Ref<Node>& parent) override { model->SetParent(parent); }

private:
    void SetShown(bool shown);

    OwnNode model;
};
