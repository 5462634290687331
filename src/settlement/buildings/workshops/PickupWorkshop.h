#pragma once

#include "settlement/buildings/workshops/Workshop.h"
#include "settlement/people/ResourceType.h"

/// A workshop that lays its goods on the ground, one pickup in each cycle, while there is room: the field and
/// the logging camp. What lies there is the truth, and the saved count follows it.
class PickupWorkshop : public Workshop {
public:
    /// How much one pickup holds.
    int productionAmount = 1;
    /// Carries a `ResourcePickup`.
    Ref<Node> pickupTemplate;

    void Fields(FieldVisitor& v) override;
    int Goods() const override { return Count(); }

protected:
    PickupWorkshop(Trade trade, ResourceType good) : Workshop(trade, 5, 7), good(good) {}

    /// The count in the saved record.
    virtual int& Count() const = 0;
    /// None where the workshop has no place for pickups.
    virtual std::optional<Vec3> ChoosePlace() const = 0;
    /// Lays out what the record counts, and starts the cycles.
    void StartWork();

private:
    Routine Produce();
    void EndCycle();
    std::optional<Vec3> LayPickup(int amount);

    const ResourceType good;
};
