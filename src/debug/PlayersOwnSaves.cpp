/*
 * Compares the installed `Files` with a `DiskFiles` in its default folder; any other storage
 * answers false. `Quit` returns, so the caller itself must stop on true.
 */
#include "debug/PlayersOwnSaves.h"

#include "engine/core/Globals.h"
#include "engine/core/Loop.h"
#include "platform/Console.h"
#include "platform/storage/DiskFiles.h"

bool RefusePlayersOwnSaves() {
    const auto* disk = dynamic_cast<const DiskFiles*>(&The<Files>());
    if (!disk || !disk->IsDefaultFolder())
        return false;
    Console::Error("This scene wipes its saves, so it does not run in the player's own folder.");
    The<Loop>().Quit();
    return true;
}
