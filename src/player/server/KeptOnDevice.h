#pragma once

#include "engine/core/Globals.h"
#include "engine/fields/Fields.h"
#include "foundation/net/Request.h"
#include "platform/storage/Settings.h"

/// The naval quests stay in the settings, whichever server the game has. These requests answer inside `Run`.
namespace KeptOnDevice {

template <class T> Request<T> AtOnce(T value) {
    return Request<T>([value](auto ok, auto) {
        ok(value);
        return Routine();
    });
}

template <class T> Request<T> Load(const T& fallback) {
    return AtOnce(FromSmallJson<T>(The<Settings>().GetText(T::settingsKey)).value_or(fallback));
}

template <class T> Request<bool> Store(const T& record) {
    The<Settings>().SetText(T::settingsKey, ToSmallJson(record));
    return AtOnce(true);
}

} // namespace KeptOnDevice
