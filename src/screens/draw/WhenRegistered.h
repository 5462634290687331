#pragma once

#include "engine/scene/Component.h"
#include "player/GameData.h"

/// Calls `act` with every `T` that is registered in `GameData` while the listener is enabled.
template <class T> void WhenRegistered(Component& listener, std::function<void(T&)> act) {
    The<GameData>().Objects.onRegistry.Add(listener, [&listener, act = std::move(act)](Tracked& object) {
        if (auto* wanted = As<T>(&object); wanted && listener.IsLive())
            act(*wanted);
    });
}
