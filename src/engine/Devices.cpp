#include "engine/Devices.h"

void ProvideNullDevices() {}
