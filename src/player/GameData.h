#pragma once

#include "engine/core/Globals.h"
#include "foundation/registry/Collection.h"
#include "foundation/registry/MessageList.h"

class IServerAPI;
class ITessaronStore;

/// What any code can reach without holding the `Game`: `The<GameData>()`.
class GameData {
public:
    Ref<IServerAPI> Server;
    Collection Objects;
    /// Emptied by every `Update`.
    MessageList Messages;

    /// The scene's `Store`; where it has none, its `OrvikStore`.
    Ref<ITessaronStore> Store();

    /// The last step of the main loop.
    void Update();

private:
    Ref<ITessaronStore> store;
};
