#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/tweens/Tween.h"

class ShipSlotSettings : public Component {
public:
    std::string tag; ///< A slot, or a part that goes into it.
    Required<Image> icon;
    Required<Label> rank;

    void Fields(FieldVisitor& v) override;
};

/// The badge beside a unit that shows the rank of one of its slots.
class ShipSlotRender : public Tracked {
public:
    explicit ShipSlotRender(Ref<ShipSlotSettings> settings) : settings(std::move(settings)) {}

    const std::string& Tag() const { return settings->tag; }
    /// -1 until a rank is shown.
    int Rank() const { return lastRank; }
    Node& Root() const { return settings->GetNode(); }
    void Show() { Root().SetActive(true); }
    void Hide() { Root().SetActive(false); }
    /// With `animate` the badge swells first, and the number changes then.
    void SetRank(int rank, bool animate);

private:
    Ref<ShipSlotSettings> settings;
    int lastRank = -1;
    Tween pulse;
};
