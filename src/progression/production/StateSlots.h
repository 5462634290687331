#pragma once

#include "progression/production/BoosterSlot.h"
#include "progression/production/GachaSlot.h"
#include "progression/production/HeroSlot.h"

/// All the slots of one workshop, as the settlement stores them. The three kinds differ only in the tool's
/// card and in the key under which the tool is stored.
class StateSlots {
public:
    /// How many worker slots the record of a new workshop has.
    static constexpr int workerPlaces = 6;

    GearSlot Tool;
    HeroSlot Hero;
    BoosterSlot Booster;
    std::vector<WorkerSlot> Workers;

    /// Whether that worker slot exists and the tool's level has opened it.
    bool IsWorkerPlaceOpen(int index) const {
        return index >= 0 && index < std::ssize(Workers) && index < Tool.MaxWorkers();
    }

    /// Becomes the stored record, in place and without its hero's card. A text that cannot be read changes
    /// nothing.
    bool Read(std::string_view json);
    void Fields(FieldVisitor& v);

protected:
    StateSlots(const char* toolKey, GearSlot tool, int workerCount);

private:
    const char* toolKey;
};

struct StateSlotsField : StateSlots {
    explicit StateSlotsField(int workerCount = workerPlaces)
        : StateSlots("Scythe", ScytheSlot(), workerCount) {}
};

struct StateSlotsMill : StateSlots {
    explicit StateSlotsMill(int workerCount = workerPlaces)
        : StateSlots("Gear", GearSlot("gearCard"), workerCount) {}
};

struct StateSlotsCutblock : StateSlots {
    explicit StateSlotsCutblock(int workerCount = workerPlaces) : StateSlots("Saw", SawSlot(), workerCount) {}
};
