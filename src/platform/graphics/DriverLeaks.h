#pragma once

#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
#endif

/// The software driver never frees a few bytes that it takes when it first draws. While one of these lives,
/// the leak check looks away.
struct [[maybe_unused]] DriverLeaks {
#if __has_feature(address_sanitizer)
    __lsan::ScopedDisabler disabler;
#endif
};
