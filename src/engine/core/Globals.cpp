/*
 * Keeps a stack of clean-up calls and runs them last in, first out.
 */
#include "engine/core/Globals.h"

#include <vector>

namespace {

std::vector<std::function<void()>> resets;

} // namespace

void OnGlobalsReset(std::function<void()> forget) {
    resets.push_back(std::move(forget));
}

void ResetGlobals() {
    FreeEnded();
    while (!resets.empty()) {
        const auto forget = std::move(resets.back());
        // Popped before the call, since forgetting may push another, which then runs next.
        resets.pop_back();
        forget();
        FreeEnded();
    }
}
