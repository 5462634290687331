#include "engine/core/Loop.h"
#include "engine/scene/Component.h"
#include "player/cards/GachaConfig.h"
#include "player/cards/GachaUser.h"
#include "progression/cards/GachaSystem.h"

/// Rolls the lottery many times, prints the share of each rarity in percent, and quits.
class RollSeries : public Component {
public:
    int rolls = 100'000;
    /// After so many rolls the player comes back to a new roll button, with full energy.
    int rollsPerVisit = 20;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        GachaUser user;
        std::optional<GachaSystem> gacha;
        std::map<Rarity, int> drawn;
        for (int roll = 0; roll < rolls; ++roll) {
            if (roll % std::max(rollsPerVisit, 1) == 0)
                gacha.emplace(user);
            user.AddEnergy(GachaConfig::ClickCost);
            ++drawn[gacha->Roll().Rarity];
        }
        for (const auto& [rarity, pool] : GachaConfig::Pools())
            fmt::print("{}: {:.1f}\n", EnumName(rarity), 100.0 * drawn[rarity] / rolls);
        The<Loop>().Quit();
    }
};

COMPONENT(RollSeries, rolls, rollsPerVisit)
