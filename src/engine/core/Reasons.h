#pragma once

#include "engine/core/Owned.h"

/// Something rests for as long as anybody has a reason: he keeps what `Add` answers.
class Reasons {
public:
    [[nodiscard]] Owned<Tracked> Add() {
        auto reason = Make<Tracked>();
        reasons.emplace_back(reason);
        return reason;
    }
    bool Any() {
        std::erase_if(reasons, [](const auto& reason) { return !reason; });
        return !reasons.empty();
    }

private:
    std::vector<Ref<Tracked>> reasons;
};
