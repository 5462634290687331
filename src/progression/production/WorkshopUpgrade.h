#pragma once

#include "engine/scene/Node.h"
#include "progression/production/IWorkshop.h"

class WorkshopUpgradeUI;

/// Sits on field, mill or logging camp: runs the booster's clock, turns the slots into the workshop's working
/// values, and opens the workshop's screen when the `WorldTap` of its node is tapped.
class WorkshopUpgrade : public Component {
public:
    /// What sets the three workshops apart: a row of `tables/workshops.json`.
    struct Kind {
        std::string speedAbility, capacityAbility;
        /// The cycle is never shorter.
        std::optional<float> leastSeconds;
        /// In the order in which they are spent.
        std::vector<std::string> boosterIds;
        std::string screen;

        FIELDS(speedAbility, capacityAbility, leastSeconds, boosterIds, screen)
    };

    const HeroPlace place;
    /// The open screen, which the workshop tells what happens to its goods.
    Ref<WorkshopUpgradeUI> ui;

    void Awake() override;
    void Start() override;
    void Update() override;

    const Kind& GetKind() const;
    /// What it looks up is null until that is registered or loaded.
    Ref<IWorkshop> Workshop() const;
    std::shared_ptr<StateSlots> Slots() const;
    static Ref<IGachaUserExtended> User();
    bool IsReady() const { return Slots() && User(); }

    /// Full for so long that nobody can be on his way to fetch its goods.
    bool IsLeftFull() const;

    bool CanLevelUpGear() const;
    bool LevelUpGear();
    bool LevelUpWorker(int index);
    /// The booster that would be spent next; none while one runs or the player has no card.
    std::optional<std::string> AvailableBooster() const;
    bool ApplyBooster();
    /// Gives the hero this post, and frees the one who held it.
    bool PostHero(const std::shared_ptr<HeroCard>& hero);
    /// Empties the hero slot if its hero has been freed or posted elsewhere, and leaves that hero alone.
    void DropAbsentHero();

    /// The seconds of a cycle with tool and hero, but without the booster.
    float EffectiveInterval(float base);
    int EffectiveCapacity(int base) const;
    /// What the next tool level adds to the base that `EffectiveInterval` was last given: less than 0.
    float GetSpeedDiffNextLevel() const;
    /// What the hero brings to this workshop.
    float HeroSpeedPercent() const;
    int HeroCapacityAdd() const;

    std::string ToJson() const;
    /// Fills the record that the workshop shares. A text that cannot be read changes nothing.
    bool FromJson(std::string_view text);

protected:
    explicit WorkshopUpgrade(HeroPlace place) : place(place) {}

private:
    mutable Ref<IWorkshop> workshop;
    float baseAmountSpeed = 0;
    /// When there was last room for goods, in game time.
    double lastRoom = 0;
};

struct FieldUpgrade : WorkshopUpgrade {
    FieldUpgrade() : WorkshopUpgrade(HeroPlace::Field) {}
};

struct MillUpgrade : WorkshopUpgrade {
    MillUpgrade() : WorkshopUpgrade(HeroPlace::Mill) {}
};

struct CutblockUpgrade : WorkshopUpgrade {
    CutblockUpgrade() : WorkshopUpgrade(HeroPlace::Cutblock) {}
};
