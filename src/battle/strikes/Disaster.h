#pragma once

#include "battle/Side.h"
#include "battle/strikes/DisasterData.h"
#include "battle/strikes/DisasterPowerPerk.h"
#include "battle/strikes/DisasterRender.h"

/// A capture strike: it flies to a point of a colony and hands its damage to every `ReceiveDisaster` there.
class Disaster : public Tracked, public IPoolObject {
public:
    using Perk = std::optional<DisasterPowerPerk>;

    Disaster(Owned<DisasterRender> render, DisasterData data, Side side)
        : data(data), render(std::move(render)), side(side) {}

    void Activate(Vec3 position, Side striker);
    /// Lands when the flight is over; `onFinish` comes last.
    void MoveTo(Vec3 target, std::function<void()> onFinish = {}, Perk perkPower = {});
    /// Strikes where the model is. Afterwards it is back in its pool or, without one, hidden.
    void Landing(Vec3 target, const Perk& perkPower = {});
    void Deactivate() { render->Hide(); }
    void SetParent(const Ref<Node>& parent) override;

private:
    DisasterData data;
    Owned<DisasterRender> render;
    Side side;
};
