#pragma once

#include "battle/troops/views/EffectSlot.h"

/// The muzzle of a weapon or a gun, with its flash.
class Trunk {
public:
    explicit Trunk(Ref<Node> muzzle) : muzzle(std::move(muzzle)) {}

    /// The first node below whose name contains the text.
    static std::optional<Trunk> Find(const Ref<Node>& model, std::string_view name = "Muzzle");

    const Ref<Node>& SourceBallPoint() const { return muzzle; }
    /// Null changes nothing.
    void SetModel(const Ref<Node>& goMuzzle);

    /// The first effect that it is given stays its effect.
    void Fire(const Ref<EffectCompoundSettings>& effect);

private:
    Ref<Node> muzzle;
    EffectSlot flash;
};
