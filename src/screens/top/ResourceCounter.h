#pragma once

#include "engine/paint/Label.h"
#include "engine/tweens/Tween.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "screens/flyins/ResourcesHoower.h"

/// One counter of a top bar: its label, the effect of its count, and the collector of its tokens. Without a
/// label it does nothing.
class ResourceCounter : public Tracked {
public:
    /// Tokens land on the node of the effect's settings.
    ResourceCounter(Ref<Label> label, const Ref<EffectCompoundSettings>& effect,
                    const ResourcesHoower::ResourcesHoowerData& flight);
    /// A counter that uses the effect of another. Only one of the two can count at a time.
    ResourceCounter(Ref<Label> label, const ResourceCounter& partner);

    ResourcesHoower& Hoower() { return shared->hoower; }
    bool IsCounting() const { return shared->count.IsPlaying(); }

    /// With `runEffect` a new amount is counted to in two seconds, from the amount that was set last.
    void Set(int amount, bool runEffect);
    /// Shows the number, and leaves the count and the last amount alone.
    void Write(int amount);

private:
    struct Shared {
        ResourcesHoower hoower;
        Owned<IEffect> effect;
        Tween count;
    };

    Ref<Label> label;
    std::shared_ptr<Shared> shared;
    int lastAmount = 0;
    std::optional<int> written;
};
