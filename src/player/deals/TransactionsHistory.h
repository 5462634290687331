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
    /// By the player's calendar, so that what is promised for tomorrow is there when he gets up.
    bool IsToday() const;

    FIELDS(timestampUnixMs, TransactionID, Product)
};

/// All that the player has bought or claimed, oldest first.
class TransactionsHistory {
public:
    const std::vector<Transaction>& Items() const { return items; }

    /// Without an id it gets a random one, without a time the present.
    const Transaction& Add(const Product& product, std::optional<std::string> transactionId = {},
                           std::optional<DateTime> timestampUtc = {});

    bool HasToday(std::string_view productId) const;
    /// Whether something that is priced in money was taken today.
    bool HasGiftToday() const;
    /// Moves what bears a later time to `nowUtc`: the clock was ahead.
    void EndAt(DateTime nowUtc);
    std::vector<Transaction> FindByProduct(std::string_view productId) const;
    /// Includes both ends.
    std::vector<Transaction> FindByDateRange(DateTime fromUtc, DateTime toUtc) const;

    void Fields(FieldVisitor& v);

private:
    std::vector<Transaction> items;
};
