#pragma once

/// For a scene that overwrites or wipes saves: where it would work on the player's own folder, this logs an
/// error, ends the run and answers true.
bool RefusePlayersOwnSaves();
