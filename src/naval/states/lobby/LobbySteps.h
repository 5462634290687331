#pragma once

#include "lobby/base/Attack.h"
#include "lobby/unlocks/UnlockNotices.h"
#include "player/profile/CommanderInfo.h"

class Button;
class NewItemWindows;
class Toggle;
class TopMenuUI;
struct Standings;

/// What the full naval lobby and the slim one do alike.
namespace Tessaron::LobbySteps {

/// Whoever stands just above the player, else just below him, else the trainer.
FlagStats Neighbour(const Standings& standings);

/// The houses and cannons, with the experience that unlocks them.
std::vector<UnlockNotices::Item> IslandItems(const Game& game);
/// Queues a window for each one that the player's experience has passed, and that he has not been told of.
void AnnounceIslandItems(const Game& game, NewItemWindows& windows);

/// Shows the tip until the button is pressed, or the tab is switched on.
void ShowTipUntil(const std::string& tag, Button& button);
void ShowTipUntil(const std::string& tag, Toggle& tab);
/// The tips of the full lobby that fit the player's progress. They follow each other while `visit` lasts.
void ShowTips(const Tracked& visit, const CommanderInfo::Statistics& stats, Button& fight, Toggle& baseTab);

/// The bar to the next house, cannon or ship. It grows where the player has won the last fight.
Owned<ProgressUnlockItemRender> ShowProgressUnlockItem(const Game& game, const Ref<Node>& anchor);
/// The way to the item that the last fight has unlocked, which closes by itself. Null without one.
Owned<ProgressUnlockItemRender> ShowPassedItem(const Game& game, const Ref<Node>& anchor);

Attack::OpenVersus VersusOf(Ref<Game> game);
/// The bar may be null.
void LeadIntoBattle(Ref<Game> game, Ref<TopMenuUI> bar, std::string idUserEnemy, ModeBattle mode);

} // namespace Tessaron::LobbySteps
