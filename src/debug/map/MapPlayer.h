#pragma once

#include "lobby/hexmap/HexMapManager.h"

namespace Orvik::Hexmap {

/// Plays the campaign map with the scripted finger: it frees and takes every bonus, and then goes for the
/// town. It only reads the map, and keeps nothing from one move to the next, so another script may act in
/// between.
namespace MapPlayer {

/// A tap on a bonus, or a drag from one cell to another.
struct Move {
    Ref<HexBonusObject> bonus;
    Ref<HexCellRender> from, to;
};

/// A free bonus comes first; then every army that can is brought to the front; then the front attacks. Who
/// looks at the numbers beside the armies has a reserve: he attacks nobody stronger, and nobody who could
/// leave him fewer soldiers than that. Nothing while the army that is needed is busy or too small, and once
/// the town is taken.
std::optional<Move> NextMove(const HexMapManager& map, std::optional<int> reserve = {});
/// Whether an army of his fights or marches, so that he has only to wait for it.
bool IsArmyBusy(const HexMapManager& map);

// These do nothing where the finger cannot reach what they need, so the caller looks at the map again
// afterwards. `Make` scrolls the map towards it.
Routine Make(Move move);
Routine DragArmy(Ref<HexCellRender> from, Ref<HexCellRender> to);
/// Taps a bonus or the leaderboard button.
Routine Tap(Ref<Node> target);
Routine TapPanel(std::shared_ptr<HexBattle> battle);

} // namespace MapPlayer

} // namespace Orvik::Hexmap
