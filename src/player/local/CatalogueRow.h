#pragma once

#include "player/deals/Product.h"

/// A product as the table lists it. Saves, servers and windows hold only its `Product`, and find the rest by
/// its id.
struct CatalogueRow : Product {
    enum class Kind : uint8_t {
        Unknown,
        PartBox,      ///< `Amount` drawn parts, once a day.
        Gold,         ///< A pile of it.
        FreeGold,     ///< The day's.
        SpecialOffer, ///< Gold, for some hours.
        NoMoreVideos, ///< And a little gold.
        Equipment,
        Army,
        GateKeys, ///< For gold.
    };

    Kind Gives = Kind::Unknown;
    std::vector<std::string> After; ///< What has to be taken before: the smaller ones.
    bool ComesAgain = false;        ///< A special offer that opens again after each of its times.
    bool OnPage = false;            ///< Sold on the shop's page alone.
    bool OnTrial = false;           ///< On the shop's page only where the list of active products names it.

    /// What opens by itself or stands in a window of the village, whatever products are active.
    bool IsOffer() const {
        return Gives == Kind::SpecialOffer || Gives == Kind::Army || Gives == Kind::GateKeys;
    }

    FIELDS_AFTER(Product, Gives, After, ComesAgain, OnPage, OnTrial)

    /// An empty one where the catalogue has no such product.
    static const CatalogueRow& Of(std::string_view id);
};

using ProductKind = CatalogueRow::Kind;
