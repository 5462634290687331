#pragma once

#include "battle/Side.h"
#include "engine/scene/OwnNode.h"
#include "foundation/pool/IPoolObject.h"

/// A token on the screen that carries people. Once it is activated, the `PeopleHoower` of its side and kind
/// flies it home. Its template hangs "top-left", so that its offset is a point of the page.
class SubPeopleResourceRender : public Tracked, public IPoolObject {
public:
    const ::Side Side;
    float Amount;
    const std::string Kind;

    SubPeopleResourceRender(const Ref<Node>& pattern, ::Side side, float amount, std::string kind);

    const Ref<Node>& Transform() const { return subPeople; }
    /// Somewhere within `radius` of a point of the page, upright.
    void SetupScreen(Vec2 screenPos, float radius);
    /// Somewhere within `radius` of a node, in x and z.
    void Setup(const Node& place, float radius);
    /// Lets the child "Tail" trail behind a flight in that direction.
    void Face(Vec2 direction);

    void Activate();
    void Activate(float amount);
    void Deactivate();
    bool IsPooling() const { return onRelease.Any(); }
    void Release() { onRelease.Raise(); }
    void SetParent(const Ref<Node>& parent) override;

private:
    OwnNode subPeople;
};
