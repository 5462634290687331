#pragma once

#include "platform/time/DateTime.h"

/// The clocks of the machine. Only the engine's `Clock` and `Random` ask them; everybody else asks those.
namespace SystemTime {

DateTime UtcNow();
/// Local time minus UTC, as it is at that moment.
TimeSpan UtcOffset(DateTime utc);
/// Never runs backwards, and goes on while the machine sleeps; only differences mean something.
double SteadySeconds();
void Sleep(double seconds);
/// A seed that differs from run to run.
uint64_t Entropy();

} // namespace SystemTime
