#pragma once

#include "engine/scene/Node.h"

/// A node that a plain object put up: it is destroyed when its holder lets go, or ends.
class OwnNode final : public Ref<Node>, private Holder {
public:
    OwnNode() = default;
    OwnNode(Ref<Node> node) : Ref(std::move(node)) {}
    OwnNode(OwnNode&& other) noexcept : Ref(other.Release()) {}
    OwnNode& operator=(OwnNode other) noexcept {
        std::swap<Ref>(*this, other);
        return *this;
    }
    ~OwnNode() { reset(); }

    void reset() {
        if (const auto node = Release())
            node->Destroy();
    }

    /// Leaves the node to its scene.
    Ref<Node> Release() { return std::exchange<Ref>(*this, nullptr); }

private:
    void EndHeld() override {
        if (auto* node = Get())
            node->Destroy();
    }
};
