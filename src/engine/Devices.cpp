#include "engine/Devices.h"

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "platform/storage/MemoryFiles.h"
#include "platform/storage/Services.h"

namespace {

const DataKind servicesFile("services.json", [](const std::string& path) {
    const Services services(The<DataFolder>().ReadJson(path), MemoryFiles());
});

} // namespace

void ProvideNullDevices() {}
