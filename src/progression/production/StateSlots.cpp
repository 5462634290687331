/*
 * Builds, reads and lists the slots of one workshop, with the tool stored under the key of its
 * kind.
 */
#include "progression/production/StateSlots.h"

StateSlots::StateSlots(const char* toolKey, GearSlot tool, int workerCount)
    : Tool(std::move(tool)), Workers(static_cast<size_t>(std::max(workerCount, 0))), toolKey(toolKey) {}

bool StateSlots::Read(std::string_view json) {
    // Reading goes into a spare record with the same key and card, so an error halfway leaves this
    // one untouched.
    StateSlots stored(toolKey, GearSlot(Tool.CardId()), workerPlaces);
    try {
        FieldReader reader;
        const Json parsed = Json::Parse(json);
        if (!parsed.IsObject())
            return false;
        RecordView(stored).Read(parsed, reader);
    } catch (const JsonError&) {
        return false;
    }
    *this = std::move(stored);
    return true;
}

void StateSlots::Fields(FieldVisitor& v) {
    v(toolKey, Tool);
    v.All("Hero, Booster, Workers", Hero, Booster, Workers);
}
