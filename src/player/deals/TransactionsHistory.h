#pragma once

#include "platform/time/DateTime.h"
#include "player/deals/Product.h"

/// One purchase or claim.
struct Transaction {
    std::string timestampUnixMs; ///< An ISO date, whatever its name says.
    std::string TransactionID;
    ::Product Product;

    /// `DateTime::Min()` where the text is no date.
    DateTime TimestampUtc() const;
    /// A time without a kind counts as local.
    void SetTimestampUtc(DateTime time);

    FIELDS(timestampUnixMs, TransactionID, Product)
};

/// All that the player has bought or claimed, oldest first.
class TransactionsHistory {
public:
    const std::vector<Transaction>& Items() const { return items; }

    /// Without an id it gets a random one, without a time the present.
    const Transaction& Add(const Product& product, std::optional<std::string> transactionId = {},
                           std::optional<DateTime> timestampUtc = {});

    /// Whether the product has been taken since midnight, UTC.
    bool HasToday(std::string_view productId) const;
    std::vector<Transaction> FindByProduct(std::string_view productId) const;
    /// Includes both ends.
    std::vector<Transaction> FindByDateRange(DateTime fromUtc, DateTime toUtc) const;

    void Fields(FieldVisitor& v);

private:
    std::vector<Transaction> items;
};
