#pragma once

#include "engine/scene/OwnNode.h"
#include "foundation/entity/Contracts.h"
#include "foundation/pool/IPoolObject.h"

/// The look of a pickup.
class BattleBonusRender : public Tracked, public ITransform, public IPoolObject {
public:
    Event<> onSpawned; ///< Never raised: a pickup is there at once.

    explicit BattleBonusRender(const Ref<Node>& pattern);

    Ref<Node> Transform() const override { return go; }
    /// It keeps its place in the world; without a parent nothing happens.
    void SetParent(const Ref<Node>& parent) override;
    void Show() { go->SetActive(true); }
    void Hide() { go->SetActive(false); }
    void Take();
    void Reset() {}

private:
    OwnNode go;
};
