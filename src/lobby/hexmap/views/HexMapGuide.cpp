/*
 * Looks at the map at short intervals and shows the hand that suits the moment, once the player
 * has gone some seconds without help. Watch keeps the time and switches the hands, while Choose
 * only reads the state and names one.
 */
#include "lobby/hexmap/views/HexMapGuide.h"

#include "engine/time/Waits.h"
#include "player/GameData.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/turns/Reading.h"
#include "screens/turns/Turn.h"

namespace Orvik::Hexmap {

namespace {

constexpr double secondsBetweenLooks = 0.25;
/// A tip may be about to tell him.
constexpr double secondsOfSilence = 4;

} // namespace

COMPONENT(HexMapGuide, way, atVillage, atFight)

Routine HexMapGuide::Watch() {
    const auto map = GetNode().GetInParents<HexMapManager>();
    for (double silence = 0;; co_await GameSeconds(secondsBetweenLooks)) {
        const auto chosen = map->currentHexMapState && IsAtRest(Page::Map) ? Choose(*map) : nullptr;
        // Counts on when the choice moves to another hand and starts again only when there is
        // none. At 0.25 a look, the sum first exceeds 4 on the 17th look in a row.
        silence = chosen ? silence + secondsBetweenLooks : 0;
        for (const auto& hand : {way, atVillage, atFight})
            hand->SetActive(hand == chosen && silence > secondsOfSilence);
    }
}

Ref<Node> HexMapGuide::Choose(const HexMapManager& map) const {
    const auto isUnderWay = [](const auto& cell) {
        return cell->State().armyState && cell->State().armyState->currentArmyState == ArmyStateType::Moving;
    };
    // A tip has a hand of its own.
    if (IsReading() || map.TakenTown() || The<MapInput>().dragStartCell ||
        std::ranges::any_of(map.Cells(), isUnderWay))
        return {};

    const auto tabs = The<GameData>().Objects.Get<DownMenuUI>();
    const auto atButton = tabs && tabs->HasLockedTab() ? atFight : nullptr;
    if (map.battles->Any())
        return atButton;
    const bool hasSoldiers = std::ranges::any_of(map.Cells(), [](const auto& cell) {
        return cell->Is(HexOwner::Blue) && cell->State().Soldiers() > 1;
    });
    // Nobody can march, so the village comes first if its button can be pressed.
    if (!hasSoldiers)
        return tabs && tabs->OpenBaza()->interactable ? atVillage : atButton;
    // When a raid is possible and no tab is locked, `atButton` is null and no hand shows.
    return map.mayRaid && map.FindRaid() ? atButton : way;
}

} // namespace Orvik::Hexmap
