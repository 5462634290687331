#pragma once

#include <functional>

enum class DependencyStatus { Available, Disabled, Missing, Outdated };

/// Whether the platform's services can be used: `The<PlatformDependencies>()`. A desktop says yes, at once.
struct PlatformDependencies {
    DependencyStatus status = DependencyStatus::Available;

    void Check(const std::function<void(DependencyStatus)>& onAnswer) const { onAnswer(status); }
};
