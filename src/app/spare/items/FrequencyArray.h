#pragma once

#include <optional>
#include <vector>

/// Values to pick from, each as often as its weight says.
template <class T> class FrequencyArray {
public:
    void Add(T value, float rank) {
        sumRank += rank;
        values.push_back({std::move(value), rank});
    }

    /// `random` is 0…1. Nothing without any weight, or where rounding leaves the last sum below `random`.
    std::optional<T> GetRandomValue(float random) const {
        if (sumRank == 0)
            return {};
        float sum = 0;
        for (const auto& [value, rank] : values) {
            sum += rank / sumRank;
            if (random <= sum)
                return value;
        }
        return {};
    }

private:
    struct ValueInfo {
        T value;
        float rank;
    };

    std::vector<ValueInfo> values;
    float sumRank = 0;
};
