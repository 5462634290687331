#pragma once

#include "engine/fields/Fields.h"
#include "platform/time/DateTime.h"

/// The deals that are running, and which special offers the player has seen or bought.
struct DalyDeals {
    struct ProductDeals {
        std::string id;
        DateTime time; ///< UTC: when the deal runs out, or when its box was taken.

        FIELDS(id, time)
    };

    class OfferState {
    public:
        std::string productID;
        bool offerPurchased = false;
        bool offerShown = false;

        /// In local time; `DateTime::Min()` while there is none.
        DateTime OfferEndDateTime() const;
        void SetOfferEndDateTime(DateTime time);

        void Fields(FieldVisitor& v);

    private:
        std::string offerEndDateTime;
    };

    std::vector<ProductDeals> deals;
    std::vector<OfferState> offers;

    /// Null where the product has no deal.
    const ProductDeals* FindDeal(std::string_view productID) const;
    void RemoveDeals(std::string_view productID);

    bool HasBeenShown(std::string_view productID) const;
    bool HasBeenPurchased(std::string_view productID) const;
    void SetOfferShown(std::string_view productID, bool shown) { Offer(productID).offerShown = shown; }
    void SetOfferPurchased(std::string_view productID, bool purchased) {
        Offer(productID).offerPurchased = purchased;
    }
    /// The state of an offer, added where there is none.
    OfferState& Offer(std::string_view productID);

    FIELDS(deals, offers)
};
