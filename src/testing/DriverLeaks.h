#pragma once

#include <sanitizer/lsan_interface.h>

/// The software driver loses a few bytes when it is unloaded. A test that really draws holds one of these
/// meanwhile.
using IgnoreDriverLeaks = __lsan::ScopedDisabler;
