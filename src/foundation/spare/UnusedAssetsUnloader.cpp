/*
 * Works as a timer that renews itself: RequestUnload sets it, its firing runs Unload, and Unload
 * requests the next round.
 */
#include "foundation/spare/UnusedAssetsUnloader.h"

#include "engine/UnusedAssets.h"

void UnusedAssetsUnloader::RequestUnload() {
    // However often it is asked, only one unloading stays pending.
    timer.Cancel();
    timer = Timer::In(*this, interval, [this] { Unload(); });
}

void UnusedAssetsUnloader::Unload() {
    UnloadUnusedAssets();
    RequestUnload();
}

void UnusedAssetsUnloader::Destroy() {
    if (unloadOnDestroy)
        UnloadUnusedAssets();
    timer.Cancel();
}
