/*
 * Keeps running deals and offer states in two lists that are searched by product id. The queries
 * change nothing, whereas the setters go through `Offer`, which adds a state for an unknown
 * product.
 */
#include "player/deals/DalyDeals.h"

#include "engine/core/Find.h"
#include "engine/core/Globals.h"
#include "engine/fields/HandMade.h"
#include "platform/time/Clock.h"

DateTime DalyDeals::OfferState::OfferEndDateTime() const {
    const auto offset = The<Clock>().utcOffset;
    // Text that does not parse becomes `DateTime::Min()`. Only a time marked as UTC is shifted
    // afterwards.
    const auto time = DateTime::ParseIso(offerEndDateTime, offset).value_or(DateTime::Min());
    return time.kind == DateTime::Kind::Utc ? time.ToLocal(offset) : time;
}

void DalyDeals::OfferState::SetOfferEndDateTime(DateTime time) {
    offerEndDateTime = time.ToFullIso(The<Clock>().utcOffset);
}

void DalyDeals::OfferState::Fields(FieldVisitor& v) {
    VISIT(v, productID, offerPurchased, offerShown);
    NullWhenEmpty(v, "offerEndDateTime", offerEndDateTime);
}

const DalyDeals::ProductDeals* DalyDeals::FindDeal(std::string_view productID) const {
    return FindBy(deals, &ProductDeals::id, productID);
}

void DalyDeals::RemoveDeals(std::string_view productID) {
    // Removes duplicates of the id as well.
    std::erase_if(deals, [&](const ProductDeals& deal) { return deal.id == productID; });
}

bool DalyDeals::HasBeenShown(std::string_view productID) const {
    const auto* offer = FindBy(offers, &OfferState::productID, productID);
    return offer && offer->offerShown;
}

bool DalyDeals::HasBeenPurchased(std::string_view productID) const {
    const auto* offer = FindBy(offers, &OfferState::productID, productID);
    return offer && offer->offerPurchased;
}

DalyDeals::OfferState& DalyDeals::Offer(std::string_view productID) {
    if (auto* offer = FindBy(offers, &OfferState::productID, productID))
        return *offer;
    // A new state starts with both flags false. Adding may move the states, so don't keep a
    // reference from an earlier call.
    offers.emplace_back().productID = productID;
    return offers.back();
}
