#pragma once

#include "platform/time/TimeSpan.h"

/// The notifications that call the player back to the base. A failure of the service is reported, and stops
/// nothing.
namespace BaseReminders {

/// A few minutes after the build will have ended.
void RemindOfBuild(float secondsLeft);
void CancelBuild();
void RemindOfFreeGold(TimeSpan time);
void CancelFreeGold();

} // namespace BaseReminders
