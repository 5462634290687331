/*
 * Chooses the set of services that ties the engine to its machine, either real ones for the
 * desktop or recording twins for tests. Both entry points first provide what differs and then call
 * `ProvideCommonServices`, which builds on it. `ServiceTurns` then hooks the services into the
 * loop: answers are polled in `Phase::Machine`, saves are written in `Phase::Save`. `Files`, the
 * clock and the loop must be there before.
 */
#include "engine/MachineServices.h"

#include "engine/core/Loop.h"
#include "engine/data/DataTable.h"
#include "platform/device/FakeCloudSaves.h"
#include "platform/device/LinuxDevice.h"
#include "platform/device/Notifications.h"
#include "platform/device/UrlOpener.h"
#include "platform/device/Vibrator.h"
#include "platform/storage/Files.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"
#include "platform/web/CurlWeb.h"
#include "platform/web/RecordingWeb.h"

namespace {

const DataTable<Services::Entries> shippedServices("services.json");

/// Gives the services their turns in the frame.
struct ServiceTurns : Tracked {
    ServiceTurns() {
        The<Loop>().On(Phase::Machine).Add(*this, [] {
            The<Web>().Poll();
            The<Notifications>().ShowDue(The<Clock>().UtcNow());
            The<CloudSaves>().Poll();
        });
        The<Loop>().On(Phase::Save).Add(*this, [] {
            // The settings go to the files first; committed the other way round, they would miss
            // this frame's write.
            The<Settings>().Flush();
            The<Files>().Commit();
        });
    }
};

// The order matters: `Notifications` takes the `Notifier` that the caller has just provided, and
// `ServiceTurns` comes last, when all that it polls has been provided.
void ProvideCommonServices() {
    auto& files = The<Files>();
    Provide<Settings>(files);
    Provide<Services>(*shippedServices, files);
    Provide<Notifications>(files, The<Notifier>(), The<Clock>().UtcNow());
    Provide<ServiceTurns>();
}

} // namespace

void ProvideDesktopServices() {
    The<Files>().writeInBackground = true;
    Provide<Web, CurlWeb>();
    Provide<Device, LinuxDevice>();
    Provide<Vibrator, LoggingVibrator>();
    Provide<UrlOpener, DesktopUrlOpener>();
    Provide<Notifier, DesktopNotifier>();
    Provide<CloudSaves>();
    ProvideCommonServices();
}

void ProvideRecordingServices() {
    Provide<Web, RecordingWeb>();
    Provide<Device>();
    Provide<Vibrator, RecordingVibrator>();
    Provide<UrlOpener, RecordingUrlOpener>();
    Provide<Notifier, RecordingNotifier>();
    Provide<CloudSaves, FakeCloudSaves>();
    ProvideCommonServices();
}
