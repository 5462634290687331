#pragma once

#include "engine/scene/OwnNode.h"

namespace HoverCheck {

/// Where a checker looks from, and which way.
class IDirectionProvider {
public:
    virtual Vec3 CheckDirection() const = 0;
    virtual Vec3 CheckPosition() const = 0;

protected:
    ~IDirectionProvider() = default;
};

/// Casts a ray at a fixed rate and tells when it meets another node. A miss changes nothing.
class HoverChecker : public Tracked {
public:
    float freq = 0.05f; ///< Game seconds between two checks.
    Event<Node&> onHover;
    /// Raised in place of every check for as long as there is no provider.
    Event<HoverChecker&> onLoseProvdier;

    HoverChecker(Ref<IDirectionProvider> provider, LayerMask mask, float distance);

    const Ref<IDirectionProvider>& Provider() const { return provider; }
    void ChangeProvider(Ref<IDirectionProvider> next) { provider = std::move(next); }
    const Ref<Node>& HoveredObject() const { return hovered; }
    void Destroy() { hoverChecking.reset(); }

private:
    Routine Check();
    void Look();

    Ref<IDirectionProvider> provider;
    LayerMask mask;
    float distance;
    Ref<Node> hovered;
    OwnNode hoverChecking;
};

} // namespace HoverCheck
