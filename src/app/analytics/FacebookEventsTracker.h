#pragma once

#include "engine/fields/Fields.h"

/// What one advertisement earned, in US dollars.
struct FBPurchaseEvent {
    double revenue = 0;

    FIELDS(revenue)
};

/// Collects advertising revenue across runs until it is worth a report: `The<FacebookEventsTracker>()`.
class FacebookEventsTracker {
public:
    static constexpr size_t FbPurchaseEventsBufferSize = 15;
    static constexpr std::string_view fileName = "fb.data";

    std::vector<FBPurchaseEvent> fbPurchaseEvents;

    void LoadFbEventsBuffer();
    /// Also when it is overfull, or it would never be reported again.
    bool IsBufferFull() const { return fbPurchaseEvents.size() >= FbPurchaseEventsBufferSize; }
    void SaveFbEventsBuffer() const;
};
