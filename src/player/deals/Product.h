#pragma once

#include "engine/fields/Fields.h"

/// Something that the shop sells or gives away.
struct Product {
    std::string ID;
    float Viewprice = 0;
    int Amount = 0;       ///< Of gold, parts or cards.
    std::string Currency; ///< "usd", "gold", "adsvideo" or "free".
    std::string IDview;   ///< Names its picture and layout.
    std::string Place;    ///< The slot of the shop that shows it.
    int Exprequire = 0;   ///< Experience needed to see it.
    int Payments = 0;     ///< Purchases needed to see it.

    /// The store gives such a product for nothing.
    bool IsPricedInMoney() const {
        return Currency != "free" && Currency != "gold" && Currency != "adsvideo";
    }

    FIELDS(ID, Viewprice, Amount, Currency, IDview, Place, Exprequire, Payments)
};
