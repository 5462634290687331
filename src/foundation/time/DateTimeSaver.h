#pragma once

#include "platform/time/DateTime.h"

/// Keeps a moment in the settings store.
namespace DateTimeSaver {

void SaveDateTime(std::string_view keyTime, DateTime saveDate);
/// The local time now where nothing is stored. Logs and throws `std::invalid_argument` for what is no moment.
DateTime LoadDateTime(std::string_view keyTime);

} // namespace DateTimeSaver
