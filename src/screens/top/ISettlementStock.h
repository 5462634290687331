#pragma once

#include <optional>

/// What the top bar shows of the settlement.
struct SettlementStock {
    int wood = 0;
    int bread = 0;
    int population = 0;
    /// Nobody else has room.
    bool full = false;
};

/// The settlement's manager as the top bar finds it in `GameRegister::Objects`.
class ISettlementStock {
public:
    /// Nothing while the settlement has no state.
    virtual std::optional<SettlementStock> Stock() const = 0;

protected:
    ~ISettlementStock() = default;
};
