#pragma once

#include "engine/fields/Fields.h"
#include "player/cards/IGachaUser.h"

/// A slot of a workshop that rises in level when cards of one kind are spent on it.
class GachaSlot {
public:
    int Level = 1;
    int MaxLevel = 200;

    virtual ~GachaSlot() = default;

    virtual std::string CardId() const = 0;
    virtual int CardsNeededForNextLevel() const = 0;

    bool CanLevelUp(const IGachaUserExtended& user) const;
    /// Spends the cards. False, and nothing changes, where they are too few or the level is the last.
    bool ApplyLevelUp(IGachaUserExtended& user);

    FIELDS(Level, MaxLevel)
};

/// The tool of a workshop: scythe, gear or saw. Its level shortens the cycle, and makes room for goods and
/// workers.
class GearSlot : public GachaSlot {
public:
    static constexpr float SpeedDeltaPerLevel = 0.01f;

    explicit GearSlot(std::string cardId) : cardId(std::move(cardId)) {}

    std::string CardId() const override { return cardId; }
    void OverrideCardId(std::string newId) { cardId = std::move(newId); }
    int CardsNeededForNextLevel() const override;

    static int MaxWorkers(int level);
    static int Capacity(int level);
    /// The share of the cycle's time that is left at that level.
    static float SpeedModifier(int level) { return 1 - SpeedDeltaPerLevel * static_cast<float>(level); }

    int MaxWorkers() const { return MaxWorkers(Level); }
    int Capacity() const { return Capacity(Level); }
    float SpeedModifier() const { return SpeedModifier(Level); }

private:
    std::string cardId;
};

struct ScytheSlot : GearSlot {
    ScytheSlot() : GearSlot("scytheCard") {}
};

struct SawSlot : GearSlot {
    SawSlot() : GearSlot("sawCard") {}
};

/// The place of one worker, who walks the faster the higher its level is.
class WorkerSlot : public GachaSlot {
public:
    WorkerSlot() { MaxLevel = 100; }

    std::string CardId() const override { return "worker"; }
    int CardsNeededForNextLevel() const override;
    float EfficiencyMultiplier() const;
};
