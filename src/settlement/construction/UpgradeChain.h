#pragma once

#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "settlement/construction/UpgradeInfoData.h"

/// Finds its way through levels that name each other by `prevID` and `nextID`. Letter case never counts, the
/// first row that fits wins, and null means that there is none. The rows must outlive it.
template <std::derived_from<UpgradeInfoData> Row> class UpgradeChain {
public:
    explicit UpgradeChain(const std::vector<Row>& rows) : rows(rows) {}

    const Row* Find(std::string_view id) const { return With(&Row::id, id); }
    /// The level with which a place of that kind begins.
    const Row* First(std::string_view kindPlace) const {
        return FindIf(rows, [kind = Strings::ToLower(kindPlace)](const Row& row) {
            return row.prevID.empty() && Strings::Contains(Strings::ToLower(row.id), kind);
        });
    }
    const Row* After(std::string_view id) const {
        const Row* current = Find(id);
        return current ? Find(current->nextID) : nullptr;
    }
    const Row* Before(std::string_view id) const { return With(&Row::nextID, id); }

private:
    const Row* With(std::string UpgradeInfoData::* member, std::string_view id) const {
        return FindIf(rows, [&](const Row& row) { return Strings::EqualsIgnoringCase(row.*member, id); });
    }

    const std::vector<Row>& rows;
};
