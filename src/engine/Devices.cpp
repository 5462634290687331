#include "engine/Devices.h"

#include "engine/core/Globals.h"
#include "platform/audio/RecordingAudio.h"

void ProvideNullDevices() {
    Provide<Audio, RecordingAudio>();
}
