/*
 * Records purchases and claims in the order they are added and answers questions about them by
 * going through the whole list. Times are held as ISO text in UTC and parsed again for each
 * question, so every check by day or range passes through `TimestampUtc`.
 */
#include "player/deals/TransactionsHistory.h"

#include "engine/core/Globals.h"
#include "engine/core/Random.h"
#include "platform/crypto/Guid.h"
#include "platform/time/Clock.h"

DateTime Transaction::TimestampUtc() const {
    return DateTime::ParseIso(timestampUnixMs, The<Clock>().utcOffset).value_or(DateTime::Min());
}

void Transaction::SetTimestampUtc(DateTime time) {
    const auto offset = The<Clock>().utcOffset;
    // Converting first keeps the stored text in UTC, whatever kind of time was given.
    timestampUnixMs = time.ToUtc(offset).ToFullIso(offset);
}

bool Transaction::IsToday() const {
    const auto& clock = The<Clock>();
    const auto time = TimestampUtc();
    // The offset is the one for the moment of the transaction, as it may differ from today's after
    // a clock change.
    return time.ToLocal(clock.OffsetAt(time)).Date() == clock.LocalNow().Date();
}

const Transaction& TransactionsHistory::Add(const Product& product, std::optional<std::string> transactionId,
                                            std::optional<DateTime> timestampUtc) {
    if (!transactionId)
        transactionId = NewGuid([](int count) { return The<Random>().Range(0, count); });
    Transaction transaction{.TransactionID = std::move(*transactionId), .Product = product};
    transaction.SetTimestampUtc(timestampUtc.value_or(The<Clock>().UtcNow()));
    // The reference points into the vector and may dangle after the next `Add`.
    return items.emplace_back(std::move(transaction));
}

bool TransactionsHistory::HasToday(std::string_view productId) const {
    return std::ranges::any_of(items, [&](const Transaction& transaction) {
        return transaction.Product.ID == productId && transaction.IsToday();
    });
}

bool TransactionsHistory::HasGiftToday() const {
    return std::ranges::any_of(items, [](const Transaction& transaction) {
        // What was paid in gold, earned by a video or marked free does not count.
        return transaction.Product.IsPricedInMoney() && transaction.IsToday();
    });
}

void TransactionsHistory::EndAt(DateTime nowUtc) {
    for (auto& transaction : items)
        if (transaction.TimestampUtc() > nowUtc)
            transaction.SetTimestampUtc(nowUtc);
}

std::vector<Transaction> TransactionsHistory::FindByProduct(std::string_view productId) const {
    std::vector<Transaction> found;
    for (const auto& transaction : items)
        if (transaction.Product.ID == productId)
            found.push_back(transaction);
    return found;
}

std::vector<Transaction> TransactionsHistory::FindByDateRange(DateTime fromUtc, DateTime toUtc) const {
    std::vector<Transaction> found;
    // An entry whose date cannot be read counts as `DateTime::Min()`, so it is found only if the
    // range starts there.
    for (const auto& transaction : items)
        if (const auto time = transaction.TimestampUtc(); fromUtc <= time && time <= toUtc)
            found.push_back(transaction);
    return found;
}

void TransactionsHistory::Fields(FieldVisitor& v) {
    v("items", items);
    // Saves hold the list a second time, which is never read.
    if (!v.reading)
        v("Items", items);
}
