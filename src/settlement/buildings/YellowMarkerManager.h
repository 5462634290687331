#pragma once

#include "player/cards/HeroCard.h"
#include "settlement/state/SettlementManager.h"

/// Points once a second at what most needs the player: an idle house, else a mill full of bread, else the one
/// of field and logging camp that has fewer workers.
class YellowMarkerManager : public Component {
public:
    /// A house by its number, or a workshop, or neither.
    struct Need {
        std::optional<size_t> house;
        HeroPlace workshop = HeroPlace::None;

        explicit operator bool() const { return house || workshop != HeroPlace::None; }
    };

    Required<SettlementManager> manager;

    /// The last look found something to point at.
    bool isMarkerShow = false;

    void Fields(FieldVisitor& v) override;
    void Update() override;

    /// What a village with that record needs, also before anybody lives in it.
    Need NeedOf(const SettlementManagerState& village, int wins) const;

private:
    void Look();

    float updateTimer = 0;
};
