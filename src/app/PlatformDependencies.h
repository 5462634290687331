#pragma once

#include <functional>
#include <optional>

enum class DependencyStatus { Available, Disabled, Missing, Outdated };

/// Whether the platform's services can be used: `The<PlatformDependencies>()`. A desktop says yes, at once.
struct PlatformDependencies {
    /// Without one, the check never answers.
    std::optional<DependencyStatus> status = DependencyStatus::Available;

    void Check(const std::function<void(DependencyStatus)>& onAnswer) const {
        if (status)
            onAnswer(*status);
    }
};
