#pragma once

namespace Helpers::Watcher {

/// The switch of the watch on values: `The<Helpers::Watcher::Watch>()`.
struct Watch {
    bool enable = false;
};

} // namespace Helpers::Watcher
