/*
 * Begins a naval fight by handing a new SeaBattleVisit to the base state, and gives access to its
 * battle as a TessaronMode, or null while there is no visit.
 */
#include "naval/states/battle/StateBattle.h"

#include "naval/combat/mode/TessaronMode.h"
#include "naval/states/battle/SeaBattleVisit.h"

namespace Tessaron {

void StateBattle::Attack(const std::string& enemyID, ModeBattle typeMode,
                         const std::function<void()>& onIntialized) {
    Begin(Make<SeaBattleVisit>(game, topMenuRender), enemyID, typeMode, onIntialized);
}

Ref<TessaronMode> StateBattle::Battle() const {
    return Visit() ? Visit()->Battle().As<TessaronMode>() : nullptr;
}

} // namespace Tessaron
