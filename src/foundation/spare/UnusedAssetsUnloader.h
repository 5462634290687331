#pragma once

#include "engine/time/Timer.h"

/// Once asked to, frees the assets that nothing uses again and again.
class UnusedAssetsUnloader : public Tracked {
public:
    explicit UnusedAssetsUnloader(float interval = 90, bool unloadOnDestroy = true)
        : interval(interval), unloadOnDestroy(unloadOnDestroy) {}

    /// The next unloading comes a whole interval from now.
    void RequestUnload();
    void Unload();
    void Destroy();

private:
    float interval;
    bool unloadOnDestroy;
    Timer timer;
};
